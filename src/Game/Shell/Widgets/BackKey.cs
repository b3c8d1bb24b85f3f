using Quadrille.Engine;

namespace Quadrille.Game.Shell.Widgets;

/// <summary>Gives the back key a meaning while its object is shown. Of all that are shown, only the one that came last hears it.</summary>
public sealed class BackKey : Component
{
    /// <summary>What the key does.</summary>
    public Action Pressed { get; set; } = static () => { };

    /// <summary>That of the button for which the key stands.</summary>
    public ButtonSoundType Sound { get; set; } = ButtonSoundType.se_bt_cancel;

    /// <summary>Nothing that closes at this key lies over its panel.</summary>
    public bool IsInFront => Keys.InOrder.Count > 0 && Keys.InOrder[^1] == this;

    /// <summary>The key would put away something that has come by itself.</summary>
    public static bool IsForNews =>
        World.Current.State<Shown>().InOrder is [.., var front] && front.Object.GetInParents<Canvas>() is { Order: >= CanvasOrder.News };

    /// <summary>The key stands for a button: while that can't be seen or pressed, a press was meant for something else.</summary>
    private bool IsInReach
    {
        get
        {
            // Only a break lies over the curtain of a way out.
            if (SceneController.ins is { isSwitchingScene: true } && SceneLoading.Instance.bg.ActiveSelf && Object.GetInParents<Canvas>() is { Order: < CanvasOrder.SceneLoading })
                return false;
            for (var at = Object; at != null; at = at.Parent)
            {
                if (at.Get<WidgetGroup>() is { Alpha: <= 0 } or { TakesTouch: false })
                    return false;
            }
            return true;
        }
    }

    private Shown Keys => World.State<Shown>();

    protected override void OnEnable() => Keys.InOrder.Add(this);

    protected override void OnDisable() => Keys.InOrder.Remove(this);

    protected override void OnStep()
    {
        // What closes at this press must not hand the same press on to what lies below.
        if (!World.Input.BackPressed || !IsInFront || Keys.HeardInFrame == Clock.Frame)
            return;
        Keys.HeardInFrame = Clock.Frame;
        if (!IsInReach)
            return;
        PressSounds.Instance.Play(Sound);
        Pressed();
    }

    private sealed class Shown
    {
        public List<BackKey> InOrder { get; } = [];

        public long HeardInFrame { get; set; }
    }
}
