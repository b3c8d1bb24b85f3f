using System.Numerics;

namespace Quadrille.Tests.Game.People;

/// <summary>Somebody whose eyes and head need their time, and whose hands aren't quite steady.</summary>
internal sealed class Person
{
    /// <summary>Seconds after which nobody tries to answer any more.</summary>
    public const double TooLate = 0.3;

    /// <summary>Width of the window in which <see cref="Skill.Aim"/> counts pixels.</summary>
    private const float UsualWidth = 506;

    /// <summary>Two things within so many seconds are seen as one, and both hands go at once.</summary>
    private const double SameMoment = 0.03;

    private readonly Random random;

    /// <summary>Seconds by which this person always comes early or late.</summary>
    private readonly double habit;
    private double lastDue = double.MinValue;
    private double free;
    private double freeBefore;

    public Person(Skill skill, int seed)
    {
        (Skill, random) = (skill, new Random(seed));
        habit = Waver() * skill.Unsteady / 2;
    }

    public Skill Skill { get; }

    /// <summary>When a hand answers something; none if it is forgotten, or too much comes at once. Ask in the order in which things come.</summary>
    /// <param name="seen">When it came into view.</param>
    public double? Answer(double due, double seen)
    {
        if (Happens(Skill.Forgets))
            return null;
        var ready = due - lastDue < SameMoment ? freeBefore : free;
        var moment = Math.Max(due + habit + Waver() * Skill.Unsteady, Math.Max(seen + Skill.Reaction, ready));
        if (moment > due + TooLate)
            return null;
        (lastDue, freeBefore, free) = (due, ready, moment + Skill.Pace);
        return moment;
    }

    public bool Happens(double share) => random.NextDouble() < share;

    public int Pick(int count) => random.Next(count);

    /// <summary>Around 0, mostly between −1 and 1.</summary>
    public double Waver() => Math.Sqrt(-2 * Math.Log(1 - random.NextDouble())) * Math.Cos(2 * Math.PI * random.NextDouble());

    /// <summary>Where the hand points when it means a place.</summary>
    /// <param name="screenWidth">In pixels.</param>
    public Vector2 PointAt(Vector2 place, float screenWidth) =>
        place + new Vector2((float)Waver(), (float)Waver()) * Skill.Aim * screenWidth / UsualWidth;

    /// <summary>Seconds for a way of the hand: the farther and the smaller the goal, the longer.</summary>
    public double SecondsFor(float way, float goal) => Skill.HandSeconds * Math.Log2(Math.Abs(way) / goal + 1);
}
