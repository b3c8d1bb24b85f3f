using Quadrille.Engine;

namespace Quadrille.Game.Shell.Widgets;

/// <summary>Three sliders that make a colour.</summary>
public sealed class ColorPicker : Component
{
    public Slider rSlider = null!;
    public Slider gSlider = null!;
    public Slider bSlider = null!;

    /// <summary>Raised whenever one of the sliders has moved.</summary>
    public event Action<Color>? OnColorChanged;

    /// <summary>Tells of each slider that moves by this, as if the player had moved it.</summary>
    public void SetDefaultColor(Color color) => (rSlider.Value, gSlider.Value, bSlider.Value) = (color.R, color.G, color.B);

    protected override void OnCreate()
    {
        foreach (var slider in (ReadOnlySpan<Slider>)[rSlider, gSlider, bSlider])
            slider.Changed += _ => OnColorChanged?.Invoke(new Color(rSlider.Value, gSlider.Value, bSlider.Value));
    }
}
