using System.Numerics;
using Quadrille.Game.Modes.Meal;
using Quadrille.Tests.Game.Evenings;

namespace Quadrille.Tests.Game.People;

/// <summary>Lifts lids, sings what is under them, and eats what comes of it.</summary>
internal sealed class Diner(Person person, Hands hands, FoodGameController meal) : IPlayer
{
    /// <summary>From the foot of a dish to the middle of what lies on it, in units.</summary>
    private const float FoodHeight = 0.4f;

    private LanePlayer? singer;
    private double free;

    public void Step()
    {
        if (meal.isPlaying())
        {
            (singer ??= new LanePlayer(person, hands, meal, LaneKeys.Usual)).Step();
            return;
        }
        if (hands.Now < free || !meal.isAnimationDone || meal.currentDisk != null)
            return;
        singer = null;
        var dish = meal.disks.Find(static dish => dish.hasFood) ?? meal.disks[person.Pick(meal.disks.Count)];
        var middle = meal.mainCamera.WorldToScreen(new Vector2(dish.Transform.X, dish.Transform.Y + FoodHeight));
        var place = person.PointAt(middle, meal.World.Screen.Width);
        hands.After(person.Skill.Reaction, () => hands.Touch(place, place, 0.09));
        free = hands.Now + 1;
    }
}
