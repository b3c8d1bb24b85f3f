namespace Quadrille.Tests.Game.People;

/// <summary>How far somebody has come with songs, screens and keys.</summary>
/// <param name="Reaction">Seconds from seeing something new to the hand's answer.</param>
/// <param name="Pace">Seconds that the head needs from one thing to the next.</param>
/// <param name="Unsteady">By how many seconds presses are early or late, as a standard deviation.</param>
/// <param name="Aim">By how many pixels a hand points beside its goal in a window of the usual size, as a standard deviation.</param>
/// <param name="HandSeconds">For a way as long as its goal is wide; one twice as long takes little more.</param>
/// <param name="Forgets">Share of notes that are seen and not played.</param>
/// <param name="Slips">Share of presses by the finger beside.</param>
/// <param name="Rests">Share of presses after which the finger stays where it is.</param>
internal sealed record Skill(string Name, double Reaction, double Pace, double Unsteady, float Aim, double HandSeconds, double Forgets, double Slips, double Rests)
{
    public static readonly Skill Novice =
        new("novice", Reaction: 0.42, Pace: 0.28, Unsteady: 0.08, Aim: 22, HandSeconds: 0.17, Forgets: 0.1, Slips: 0.08, Rests: 0.3);

    public static readonly Skill Regular =
        new("regular", Reaction: 0.3, Pace: 0.15, Unsteady: 0.045, Aim: 14, HandSeconds: 0.12, Forgets: 0.04, Slips: 0.02, Rests: 0.1);

    public static readonly Skill Expert =
        new("expert", Reaction: 0.23, Pace: 0.08, Unsteady: 0.025, Aim: 8, HandSeconds: 0.09, Forgets: 0.01, Slips: 0.005, Rests: 0);

    public static readonly Skill[] All = [Novice, Regular, Expert];
}
