using System.Collections;
using Quadrille.Engine;

namespace Quadrille.Game.Menus.Wardrobe;

/// <summary>The lit window in which a ware is shown. What stands in it changes behind a curtain.</summary>
public sealed class Booth : Component
{
    private const float CurtainSeconds = 0.15f;

    public Showcase window = null!;

    /// <summary>Shown in place of what can't be seen yet.</summary>
    public Image imgCharacterAvatar = null!;

    /// <summary>Both halves of the curtain; closed where they were built.</summary>
    public UiRect leftHalf = null!;
    public UiRect rightHalf = null!;

    private SceneObject? holder;
    private Tween motion;

    /// <summary>0 shows everything, 1 nothing.</summary>
    private float closed = 1;

    /// <summary>Lets something else appear. A fault on the way leaves the icon there and the curtain open.</summary>
    /// <param name="load">Puts what is shown below the object that it is given; what it yields is waited for.</param>
    public IEnumerator Change(Sprite? icon, Func<SceneObject, IEnumerator> load)
    {
        MoveCurtain(1);
        while (closed < 1)
            yield return null;
        holder.OrNone()?.DestroyNow();
        holder = new SceneObject("shown", window.Inside);
        imgCharacterAvatar.Enabled = false;
        var loading = load(holder);
        while (TryGoOn(loading))
            yield return loading.Current;
        (imgCharacterAvatar.Sprite, imgCharacterAvatar.Enabled) = (icon, holder.Children.Count == 0 && icon != null);
        MoveCurtain(0);
    }

    private bool TryGoOn(IEnumerator loading)
    {
        try
        {
            return loading.MoveNext();
        }
        catch (Exception fault) when (fault is not OutOfMemoryException)
        {
            World.Log.Error($"A preview failed: {fault}");
            return false;
        }
    }

    private void MoveCurtain(float end)
    {
        motion.Kill();
        motion = World.Tweens.Value(this, closed, end, CurtainSeconds, DrawCurtain).SetEase(Ease.InOutQuad);
    }

    private void DrawCurtain(float value)
    {
        closed = value;
        leftHalf.AnchoredPosition = leftHalf.AnchoredPosition with { X = -leftHalf.Size.X * (1 - value) };
        rightHalf.AnchoredPosition = rightHalf.AnchoredPosition with { X = rightHalf.Size.X * (1 - value) };
    }
}
