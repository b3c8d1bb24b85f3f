using Quadrille.Engine;

namespace Quadrille.Game.Shell.Settings;

/// <summary>A switch of its own key that turns the music of the mixer on and off.</summary>
public sealed class Setting : Component
{
    /// <summary>The key of the switch. Only a stored 1 counts as on.</summary>
    public string settingName = "";

    /// <summary>Shown while the switch is on.</summary>
    public SceneObject on = null!;

    /// <summary>Shown while the switch is off.</summary>
    public SceneObject off = null!;

    public bool isSettingOn;

    public void ChangeSetting()
    {
        isSettingOn = !isSettingOn;
        Show();
        World.Store.SetInt(settingName, isSettingOn ? 1 : 0);
        SoundManager.Instance.Sounds(isSettingOn);
    }

    protected override void OnCreate()
    {
        isSettingOn = World.Store.GetInt(settingName, 1) == 1;
        Show();
    }

    private void Show()
    {
        on.SetActive(isSettingOn);
        off.SetActive(!isSettingOn);
    }
}
