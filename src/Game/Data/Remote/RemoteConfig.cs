using System.Globalization;
using System.Reflection;
using Quadrille.Engine;

namespace Quadrille.Game.Data.Remote;

/// <summary>Turns remote values into those of <see cref="GameConstants"/>: at its creation and once more when they have arrived.</summary>
/// <remarks>The store keeps the last text of every key, so a start without network plays by the same values.</remarks>
public sealed class RemoteConfig : Component
{
    private const int MaxKeyLength = 12;

    public static RemoteConfig? ins => Latest<RemoteConfig>.Value;

    /// <summary>True once the values that arrived are in place; it never turns back.</summary>
    public bool isLoad { get; private set; }

    /// <summary>Raised after each load.</summary>
    public event Action? onRemoteConfigLoad;

    public static int GetRemoteInt(string key, int fallback) =>
        int.TryParse(GetRemoteString(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : fallback;

    public static int GetRemoteInt(RemoteFeature feature, int fallback) => GetRemoteInt(GeneralUtils.GetDescription(feature), fallback);

    public static float GetRemoteFloat(string key, float fallback)
    {
        if (!float.TryParse(GetRemoteString(key), NumberStyles.Float, CultureInfo.InvariantCulture, out var number) || !float.IsFinite(number))
            return fallback;
        World.Current.Log.Info(string.Create(CultureInfo.InvariantCulture, $"{key} = {number}"));
        return number;
    }

    public static Color GetRemoteColor(string key, Color fallback) =>
        Color.TryParse(GetRemoteString(key), out var color) ? color : fallback;

    /// <summary>The remote text once the remote values are there, until then the one that the store kept.</summary>
    public static string GetRemoteString(string key, string fallback = "")
    {
        var world = World.Current;
        if (key.Length > MaxKeyLength)
            world.Log.Error("ERROR : KEY IS NOT ALLOW THAN 12");
        if (!world.Services.RemoteValues.IsReady)
            return world.Store.GetString(key, fallback);
        var text = world.Services.RemoteValues.GetText(key, fallback);
        world.Store.SetString(key, text);
        return text;
    }

    /// <summary>Gives every changeable constant its remote value; what is missing or no value of its kind changes nothing.</summary>
    public static void LoadNewConfig()
    {
        foreach (var field in typeof(GameConstants).GetFields(BindingFlags.Public | BindingFlags.Static))
        {
            switch (field.GetValue(null))
            {
                case GameConstant<int> whole:
                    whole.Set(GetRemoteInt(whole.Key, whole));
                    break;
                case GameConstant<float> number:
                    number.Set(GetRemoteFloat(number.Key, number));
                    break;
                case GameConstant<string> text:
                    // The store keeps what comes back here, so it must not be a text that has been taken back.
                    text.Set(GetRemoteString(text.Key, text.Initial));
                    break;
                case GameConstant<Color> color:
                    color.Set(GetRemoteColor(color.Key, color));
                    break;
            }
        }
    }

    protected override void OnCreate()
    {
        if (ins != null)
        {
            Object.Destroy();
            return;
        }
        Latest<RemoteConfig>.Value = this;
        World.Scenes.Keep(Object);
        Load();
    }

    protected override void OnStep()
    {
        if (isLoad || !World.Services.RemoteValues.IsReady)
            return;
        isLoad = true;
        Load();
    }

    private void Load()
    {
        LoadNewConfig();
        onRemoteConfigLoad?.Invoke();
    }
}
