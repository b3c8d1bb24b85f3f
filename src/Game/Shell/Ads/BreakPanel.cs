/*
 * Shows an AdBreak as a countdown card over a shaded screen. Show puts the panel on a canvas of
 * its own that is kept across scenes, OnCreate builds the card, and OnStep redraws the time until
 * the AdBreak says that it is over. The panel pays out nothing itself: it only reads the AdBreak
 * and passes on the wish to close.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Ads;

/// <summary>The short break in which a reward is earned: whoever sits it out gets it, whoever closes it goes without.</summary>
public sealed class BreakPanel : Component
{
    /// <summary>Over everything else that is drawn on the screen.</summary>
    private const int Order = 1000;

    /// <summary>Width of the line around the bar.</summary>
    private const float Ink = 6;

    private AdBreak rest = null!;
    private Text seconds = null!;
    private UiRect bar = null!;

    public static void Show(AdBreak rest)
    {
        var canvas = Canvas.Make("break", Order);
        canvas.World.Scenes.Keep(canvas);
        // Set in the callback, since OnCreate already reads rest for the text, the buttons and the
        // time.
        canvas.Add<BreakPanel>(panel => panel.rest = rest);
    }

    protected override void OnCreate()
    {
        Paper.Shade(Object, 0.85f);
        var card = Paper.Card(Object);
        card.Rect.Place(new(0.5f, 0.5f), default, new(900, 860));
        Paper.Title(card.Object, "SHORT BREAK").Rect.Place(new(0.5f, 1), new(0, -130), new(800, 120));

        seconds = Paper.Title(card.Object, "", 220);
        seconds.Rect.Place(new(0.5f, 0.5f), new(0, 60), new(500, 260));
        var track = card.Object.Child("track");
        track.Rect.Place(new(0.5f, 0.5f), new(0, -120), new(700, 44));
        track.Add<RoundBox>(box => (box.Color, box.Outline) = (PaperColors.Lilac, new Outline(PaperColors.Ink, Ink)));
        var left = track.Child("left");
        left.Add<RoundBox>(box => box.Color = PaperColors.Teal);
        bar = left.Rect;

        Paper.Text(card.Object, rest.HasReward ? "Rest your fingers.\nWhat you chose comes when the time is up." : "Here others would tell you\nwhat to buy.", 40, PaperColors.Ink)
            .Rect.Place(new(0.5f, 0), new(0, 170), new(820, 140));
        Paper.RoundButton(card.Object, "close", rest.Close).Rect.Place(new(1, 1), new(-30, -30), new(146));
        // Like the round button, this only calls rest.Close; the panel goes away in OnStep, once
        // IsOver is true.
        Object.Add<BackKey>(key => key.Pressed = rest.Close);
        // Fills in the number and the bar, which would otherwise stay unset until the first step.
        ShowTime();

        card.Transform.LocalScale = new(0.9f);
        card.Transform.ScaleTo(1, 0.25f).SetEase(Ease.OutBack).SetRealTime();
    }

    protected override void OnStep()
    {
        ShowTime();
        if (rest.IsOver(Clock))
            Object.Destroy();
    }

    private void ShowTime()
    {
        var left = rest.SecondsLeft(Clock);
        // Rounded up, so 4.2 seconds read as 5 and 0 appears only when no time is left.
        seconds.SetNumber((int)MathF.Ceiling(left));
        // The right anchor is the share that is left: 2 of 5 seconds give 0.4. Ink keeps the bar
        // inside the track's outline.
        bar.Stretch(default, new(left / rest.Length, 1), Ink, Ink, Ink, Ink);
    }
}
