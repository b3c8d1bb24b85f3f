using Quadrille.Engine;

namespace Quadrille.Game.Shell.Ads;

/// <summary>Keeps the page that it sits on above the banner.</summary>
public sealed class BannerArea : Component
{
    /// <summary>Free space above the banner, in canvas units.</summary>
    private const float Margin = 10;

    private float appliedRatio;

    /// <summary>Of the banner that is shown; 0 without one.</summary>
    public static float heightDevideWidth
    {
        get => World.Current.State<Banner>().Ratio;
        set => World.Current.State<Banner>().Ratio = value;
    }

    protected override void OnStep()
    {
        if (appliedRatio == heightDevideWidth)
            return;
        appliedRatio = heightDevideWidth;
        var width = Object.GetInParents<Canvas>()!.Object.Rect.Size.X;
        Object.Need<SafeArea>().Foot = appliedRatio > 0 ? Margin + width * appliedRatio : 0;
    }

    private sealed class Banner
    {
        public float Ratio;
    }
}
