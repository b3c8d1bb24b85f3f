using Quadrille.Engine;

namespace Quadrille.Game.Shell.Toasts;

/// <summary>Marks the place below which toasts appear; the youngest one counts.</summary>
public sealed class ToastHolder : Component
{
    public static ToastHolder? Instance => Latest<ToastHolder>.Value;

    protected override void OnCreate() => Latest<ToastHolder>.Value = this;
}
