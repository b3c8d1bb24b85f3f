using System.Numerics;
using Quadrille.Desktop;
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Evenings;

/// <summary>Presses whatever the game shows, sings some songs well and others not at all, and does odd things to the window.</summary>
internal sealed class RandomPlayer
{
    private readonly World world;
    private readonly Random random;
    private readonly Hands hands;
    private readonly Singing singing;
    private readonly Action<string> tell;
    private readonly List<Pressable> buttons = [];
    private readonly double longestPause;
    private double untilNextIdea;

    /// <param name="tell">Hears what the player does.</param>
    public RandomPlayer(World world, Random random, Action<string> tell)
    {
        this.world = world;
        this.random = random;
        this.tell = tell;
        hands = new Hands(world);
        singing = new Singing(hands, random);
        longestPause = random.Next(3) == 0 ? 0.2 : 2;
        world.Screen.Turned += ChangeWindow;
        ((LocalAds)world.Services.Ads).BreakStarted += SitOut;
    }

    /// <summary>Does what comes to mind in the coming frame.</summary>
    public void Step(double seconds)
    {
        singing.Step(seconds);
        Wander(seconds);
        hands.Step(seconds);
    }

    private void Wander(double seconds)
    {
        untilNextIdea -= seconds;
        if (untilNextIdea > 0 || singing.IsAbsorbed)
            return;
        untilNextIdea = random.NextDouble() * longestPause;
        FollowIdea(random.Next(100));
    }

    private void FollowIdea(int idea)
    {
        switch (idea)
        {
            case < 4:
                Tell("presses Escape");
                hands.Press(Key.Escape);
                break;
            case < 7:
                LookAway();
                break;
            case < 10:
                ChangeWindow();
                break;
            case < 16:
                PressSomeKey();
                break;
            case < 24:
                TouchSomewhere();
                break;
            default:
                PressSomeButton();
                break;
        }
    }

    private void Tell(string what) => tell($"{world.Scenes.ActiveName}: {what}");

    private void LookAway()
    {
        var isHidden = random.Next(2) == 0;
        Tell(isHidden ? "minimises the window" : "turns to another window");
        world.Screen.SetFocus(hasFocus: false, isHidden);
        hands.After(random.NextDouble() * 5, () => world.Screen.SetFocus(hasFocus: true, isHidden: false));
    }

    /// <summary>Most breaks are for something that the player wants.</summary>
    private void SitOut(AdBreak rest)
    {
        Tell("sees a break begin");
        if (random.Next(4) > 0)
            untilNextIdea = rest.Length + 0.1;
    }

    private void ChangeWindow()
    {
        var picture = PictureArea.Fit(random.Next(200, 2000), random.Next(200, 2000), world.Screen.Orientation);
        Tell($"makes the window {picture.Width} by {picture.Height}");
        world.Screen.Resize(picture.Width, picture.Height);
    }

    private void PressSomeKey()
    {
        var keys = Enum.GetValues<Key>();
        var key = keys[random.Next(keys.Length)];
        Tell($"presses the key {key}");
        if (world.Input.IsTyping)
            world.Input.FeedText("aĐ<7 .-"[random.Next(7)].ToString());
        hands.Press(key, random.NextDouble());
    }

    private void TouchSomewhere()
    {
        var from = SomePlace();
        var to = random.Next(2) == 0 ? from : SomePlace();
        Tell(from == to ? $"touches {from}" : $"draws a finger from {from} to {to}");
        hands.Touch(from, to, 0.05 + random.NextDouble() / 2);
    }

    private Vector2 SomePlace() => new Vector2(random.NextSingle(), random.NextSingle()) * world.Screen.Size;

    private void PressSomeButton()
    {
        buttons.Clear();
        world.FindAll(buttons);
        var looksFurther = random.Next(4) == 0;
        buttons.RemoveAll(button => !IsInReach(button) && !(looksFurther && button.Object.GetInParents<ScrollView>() != null));
        if (buttons.Count == 0)
            return;
        var button = buttons[random.Next(buttons.Count)];
        if (!IsInReach(button))
            button.Object.GetInParents<ScrollView>()!.Reveal(button.Rect);
        for (var times = random.Next(8) == 0 ? 2 : 1; times > 0; times--)
            hands.After(times * 0.1, () => PressIfInReach(button));
    }

    /// <summary>What was scrolled to may still lie under something, or be gone.</summary>
    private void PressIfInReach(Pressable button)
    {
        if (!button.IsAlive() || !IsInReach(button))
            return;
        Tell($"presses \"{button.Object.Name}\"");
        hands.Touch(PlaceOf(button), PlaceOf(button), 0.05);
    }

    /// <summary>A finger on its middle would press it.</summary>
    public static bool IsInReach(Pressable button) =>
        button.Interactable && button.World.Touches.FindWidget(PlaceOf(button)) is { } top && (top == button || top.Object.IsBelow(button.Object));

    /// <summary>The middle of a button in screen pixels.</summary>
    public static Vector2 PlaceOf(Pressable button)
    {
        var place = Vector2.Transform(button.Rect.LocalMin + button.Rect.Size / 2, button.Rect.WorldMatrix);
        return button.Canvas?.Space == CanvasSpace.World ? Camera.Main!.WorldToScreen(place) : place;
    }
}
