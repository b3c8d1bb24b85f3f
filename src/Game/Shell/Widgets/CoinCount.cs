/*
 * Builds a box with an icon and a text, then compares the player's coins with the number last
 * written on each step and rewrites the text only when they differ.
 */
using Quadrille.Engine;

namespace Quadrille.Game.Shell.Widgets;

/// <summary>Shows how many coins the player has.</summary>
public sealed class CoinCount : Component
{
    private Text number = null!;
    /// <summary>
    /// Differs from 0, so an empty purse is written too.
    /// </summary>
    private int shown = -1;

    public static CoinCount Build(SceneObject parent)
    {
        var holder = parent.Child("coins");
        holder.Rect.Size = new(220, 100);
        Paper.AddBox(holder, PaperColors.Panel, Paper.ThinInk);
        Paper.Icon(holder, "coin", 64).Rect.Place(new(0, 0.5f), new(58, 0), new(64));
        var text = Paper.Text(holder, "", 46, PaperColors.Amber);
        text.FitBox = true;
        text.Rect.Fill(92, 0, 30, 0);
        return holder.Add<CoinCount>(count => count.number = text);
    }

    protected override void OnStep()
    {
        if (PlayerProgressPrefs.GetCoins() is var coins && coins != shown)
            number.SetNumber(shown = coins);
    }
}
