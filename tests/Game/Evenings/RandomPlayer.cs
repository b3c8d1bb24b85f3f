/*
 * Plays the game at random, one Step a frame. Two sources of action run side by side: Watch
 * answers changes on the screen with rash presses, and Wander follows a new idea after each pause
 * unless a song has the player's attention. Both act through the shared Hands, which also keep
 * what is to happen later. Choices come from one Random, so their order matters when a run is to
 * be repeated from its seed.
 */
using System.Numerics;
using Quadrille.Desktop;
using Quadrille.Engine;

namespace Quadrille.Tests.Game.Evenings;

/// <summary>Presses whatever the game shows, sings some songs well and others not at all, and does odd things to the window; most of all when something has just changed.</summary>
internal sealed class RandomPlayer
{
    private readonly World world;
    private readonly Random random;
    private readonly Hands hands;
    private readonly Singing singing;
    private readonly Action<string> tell;
    private readonly List<Pressable> buttons = [];
    private readonly List<Vector2> lastPlaces = [];
    private readonly double longestPause;

    /// <summary>Of so many changes one is met with a rash press.</summary>
    private readonly int patience;
    /// <summary>
    /// Counts down in seconds; at zero or below the next idea may come. It starts at zero, so the
    /// first can come at once.
    /// </summary>
    private double untilNextIdea;
    /// <summary>
    /// What Watch saw last, compared as a whole; the last three are null while there is nothing of
    /// their kind.
    /// </summary>
    private (string Scene, GameState? Play, bool? IsPromiseBroken, Widget? Middle) sight;

    /// <param name="tell">Hears what the player does.</param>
    public RandomPlayer(World world, Random random, Action<string> tell)
    {
        this.world = world;
        this.random = random;
        this.tell = tell;
        hands = new Hands(world);
        singing = new Singing(hands, random);
        // One player in three is hasty and pauses for 0.2 seconds at most, the others for up to 2.
        longestPause = random.Next(3) == 0 ? 0.2 : 2;
        // From 2 to 11, as the upper bound is left out: a rash press meets between one in two and
        // one in eleven changes.
        patience = random.Next(2, 12);
        world.Screen.Turned += ChangeWindow;
        ((LocalAds)world.Services.Ads).BreakStarted += SitOut;
    }

    /// <summary>Does what comes to mind in the coming frame.</summary>
    public void Step(double seconds)
    {
        // Singing goes first, because Wander asks IsAbsorbed, which depends on the play and the
        // times that this call brings up to date.
        singing.Step(seconds);
        Watch(seconds);
        Wander(seconds);
        hands.Step(seconds);
    }

    /// <summary>Whatever comes, goes or opens meets fingers that were about to do something else, or that can't wait.</summary>
    private void Watch(double frame)
    {
        var play = GameController.THIS;
        // The widget in the middle of the screen is included so that a panel opening there counts
        // as a change even when scene and play stay the same.
        var now = (world.Scenes.ActiveName, play?.gameState, play?.Object.Get<IPlayJudge>()?.IsDecided, world.Touches.FindWidget(world.Screen.Size / 2));
        if (now == sight)
            return;
        sight = now;
        // Two times in three the press comes after 0, 1 or 2 frames, otherwise at some moment
        // within a second.
        if (random.Next(patience) == 0)
            hands.After(random.Next(3) > 0 ? random.Next(3) * frame : random.NextDouble(), ActRashly);
    }

    private void ActRashly()
    {
        // The window may have lost its focus between the plan and this moment.
        if (!world.Screen.HasFocus)
            return;
        // Of ten cases, one looks away, one changes the window, five press Escape and three press
        // a button's place.
        switch (random.Next(10))
        {
            case 0:
                LookAway();
                break;
            case 1:
                ChangeWindow();
                break;
            case < 7:
                PressEscape();
                break;
            default:
                PressAtOnce();
                break;
        }
    }

    /// <summary>Presses where a button is, or was when the player looked last.</summary>
    private void PressAtOnce()
    {
        // Half the time the old places stay, which may belong to buttons that are gone by now,
        // even to another scene.
        if (random.Next(2) == 0)
            LookForButtons(IsInReach);
        if (lastPlaces.Count == 0)
            return;
        var place = lastPlaces[random.Next(lastPlaces.Count)];
        Tell($"presses {place} at once");
        hands.Touch(place, place, 0.05);
    }

    private void Wander(double seconds)
    {
        // The time runs on during a song or without focus, so an idea that has become due follows
        // as soon as neither holds it back.
        untilNextIdea -= seconds;
        if (untilNextIdea > 0 || singing.IsAbsorbed || !world.Screen.HasFocus)
            return;
        untilNextIdea = random.NextDouble() * longestPause;
        FollowIdea(random.Next(100));
    }

    /// <summary>
    /// Of a hundred ideas, 4 are Escape, 3 looking away, 3 a new window, 6 a key, 8 a touch
    /// anywhere and 76 a button.
    /// </summary>
    private void FollowIdea(int idea)
    {
        switch (idea)
        {
            case < 4:
                PressEscape();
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

    private void PressEscape()
    {
        Tell("presses Escape");
        hands.Press(Key.Escape);
    }

    private void LookAway()
    {
        var isHidden = random.Next(2) == 0;
        Tell(isHidden ? "minimises the window" : "turns to another window");
        world.Screen.SetFocus(hasFocus: false, isHidden);
        // The return is left to the hands, which Step moves on even without focus; otherwise the
        // player would never come back. It takes less than five seconds.
        hands.After(random.NextDouble() * 5, () => world.Screen.SetFocus(hasFocus: true, isHidden: false));
    }

    /// <summary>Most breaks are for something that the player wants.</summary>
    private void SitOut(AdBreak rest)
    {
        Tell("sees a break begin");
        // Three times in four no new idea comes until just after the break. Rash presses may still
        // come, as Watch doesn't heed this wait.
        if (random.Next(4) > 0)
            untilNextIdea = rest.Length + 0.1;
    }

    private void ChangeWindow()
    {
        var picture = PictureArea.Fit(random.Next(200, 2000), random.Next(200, 2000), world.Screen.Orientation);
        Tell($"makes the window {picture.Width} by {picture.Height}");
        picture.Shape(world.Screen);
    }

    private void PressSomeKey()
    {
        var keys = Enum.GetValues<Key>();
        var key = keys[random.Next(keys.Length)];
        Tell($"presses the key {key}");
        // The text is fed apart from the key and needn't match it; this way letters, signs and a
        // space reach a text field whatever key was drawn.
        if (world.Input.IsTyping)
            world.Input.FeedText("aĐ<7 .-"[random.Next(7)].ToString());
        hands.Press(key, random.NextDouble());
    }

    private void TouchSomewhere()
    {
        var from = SomePlace();
        // Half of these are taps that begin and end in one place, the others are strokes.
        var to = random.Next(2) == 0 ? from : SomePlace();
        Tell(from == to ? $"touches {from}" : $"draws a finger from {from} to {to}");
        hands.Touch(from, to, 0.05 + random.NextDouble() / 2);
    }

    private Vector2 SomePlace() => new Vector2(random.NextSingle(), random.NextSingle()) * world.Screen.Size;

    private void PressSomeButton()
    {
        var looksFurther = random.Next(4) == 0;
        // One time in four, buttons in a scroll view count too, even those that can't be touched
        // yet.
        LookForButtons(button => IsInReach(button) || (looksFurther && button.Object.GetInParents<ScrollView>() != null));
        if (buttons.Count == 0)
            return;
        var button = buttons[random.Next(buttons.Count)];
        // A button out of reach got through the choice only because it has a scroll view above it,
        // so there is one to scroll.
        if (!IsInReach(button))
            button.Object.GetInParents<ScrollView>()!.Reveal(button.Rect);
        // One time in eight it presses twice, after 0.1 and 0.2 seconds. Even a single press waits
        // 0.1, and the state is checked again then.
        for (var times = random.Next(8) == 0 ? 2 : 1; times > 0; times--)
            hands.After(times * 0.1, () => PressIfInReach(button));
    }

    private void LookForButtons(Predicate<Pressable> isWanted)
    {
        buttons.Clear();
        world.FindAll(buttons);
        buttons.RemoveAll(button => !isWanted(button));
        lastPlaces.Clear();
        // Places are kept as plain points, so that PressAtOnce can use them after the buttons have
        // gone.
        lastPlaces.AddRange(buttons.Select(PlaceOf));
    }

    /// <summary>What was scrolled to may still lie under something, or be gone; or the player has turned away.</summary>
    private void PressIfInReach(Pressable button)
    {
        if (!button.IsAlive() || !IsInReach(button) || !world.Screen.HasFocus)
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
