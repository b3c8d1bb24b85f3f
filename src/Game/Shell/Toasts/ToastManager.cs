using System.Numerics;

namespace Quadrille.Game.Shell.Toasts;

/// <summary>Shows short messages that rise and vanish by themselves, over whatever the player sees.</summary>
public sealed class ToastManager : Singleton<ToastManager>
{
    private readonly SceneObjectPool toastPool = new();

    /// <summary>Tells why a press gets nothing.</summary>
    public static void Refuse(string message)
    {
        PressSounds.Instance.Play(ButtonSoundType.se_bt_locked);
        Instance?.showToast(message);
    }

    /// <param name="message">One or two lines.</param>
    /// <param name="onClose">Called once the message is gone.</param>
    public void showToast(string message, Action? onClose = null)
    {
        var holder = ToastHolder.Instance ?? ToastCanvas.Make();
        var view = toastPool.Get();
        if (view == null)
        {
            view = ToastCanvas.MakeToast(holder);
            toastPool.MarkInUse(view);
        }
        if (view.Parent != holder.Object)
            view.SetParent(holder.Object, keepWorldPlace: false);
        view.Transform.LocalScale = Vector3.One;
        view.Need<Toast>().Show(message, toastPool, onClose);
    }
}
