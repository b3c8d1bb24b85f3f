using Quadrille.Engine;

namespace Quadrille.Game.Shell.Ads;

/// <summary>Keeps the parts of a screen above the banner.</summary>
public sealed class BannerArea : Component
{
    /// <summary>Free space above the banner, in canvas units.</summary>
    private const float Margin = 10;

    private float appliedRatio = -1;

    /// <summary>What is to stay above it.</summary>
    public SafeArea[] listReposition = [];

    public static BannerArea? ins => Latest<BannerArea>.Value;

    /// <summary>Of the banner that is shown; 0 without one.</summary>
    public static float heightDevideWidth
    {
        get => World.Current.State<Banner>().Ratio;
        set => World.Current.State<Banner>().Ratio = value;
    }

    public void Show() => Object.SetActive(true);

    public void Hide() => Object.SetActive(false);

    protected override void OnCreate() => Latest<BannerArea>.Value = this;

    protected override void OnStep()
    {
        if (appliedRatio == heightDevideWidth)
            return;
        appliedRatio = heightDevideWidth;
        var width = Object.GetInParents<Canvas>()!.Object.Rect.Size.X;
        foreach (var page in listReposition)
            page.Foot = appliedRatio > 0 ? Margin + width * appliedRatio : 0;
    }

    private sealed class Banner
    {
        public float Ratio;
    }
}
