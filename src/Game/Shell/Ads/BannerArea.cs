using Quadrille.Engine;

namespace Quadrille.Game.Shell.Ads;

/// <summary>Keeps the page that it sits on above the banner.</summary>
public sealed class BannerArea : Component
{
    /// <summary>Free space above the banner, in canvas units.</summary>
    private const float Margin = 10;

    private float appliedHeight;

    /// <summary>Of the banner that is shown; 0 without one.</summary>
    public static float heightDevideWidth
    {
        get => World.Current.State<Banner>().Ratio;
        set => World.Current.State<Banner>().Ratio = value;
    }

    protected override void OnStep()
    {
        // The wider the window, the higher the banner.
        var height = heightDevideWidth > 0 ? Object.GetInParents<Canvas>()!.Object.Rect.Size.X * heightDevideWidth : 0;
        if (appliedHeight == height)
            return;
        appliedHeight = height;
        Object.Need<SafeArea>().Foot = height > 0 ? Margin + height : 0;
    }

    private sealed class Banner
    {
        public float Ratio;
    }
}
