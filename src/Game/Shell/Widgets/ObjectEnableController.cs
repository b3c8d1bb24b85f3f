using Quadrille.Engine;

namespace Quadrille.Game.Shell.Widgets;

/// <summary>Shows its object only while a remote switch and further conditions allow it.</summary>
public sealed class ObjectEnableController : Component
{
    public RemoteFeature feature = RemoteFeature.DEFAULT;

    /// <summary>Value of the switch while nothing else is known.</summary>
    public int defaultValue = 1;

    /// <summary>The whole number of <see cref="GameConstants"/> that takes the place of the default value; empty for none.</summary>
    public string defaultVariableName = "";

    /// <summary>The values that show the object; without any, all above 0 do.</summary>
    public List<int> objectEnableConfigValues = [];

    /// <summary>All of them must hold.</summary>
    public List<BaseObjectEnableCondition> othersObjectEnableCondition = [];

    public bool CheckEnable()
    {
        var value = RemoteConfig.GetRemoteInt(feature, FindDefault());
        return (objectEnableConfigValues.Count == 0 ? value > 0 : objectEnableConfigValues.Contains(value))
            && othersObjectEnableCondition.TrueForAll(static condition => condition.IsEnabled());
    }

    protected override void OnCreate()
    {
        if (RemoteConfig.ins is { } remote)
            remote.onRemoteConfigLoad += RefreshEnable;
    }

    protected override void OnStart() => RefreshEnable();

    protected override void OnDestroy()
    {
        if (RemoteConfig.ins is { } remote)
            remote.onRemoteConfigLoad -= RefreshEnable;
    }

    private int FindDefault() => typeof(GameConstants).GetField(defaultVariableName)?.GetValue(null) switch
    {
        GameConstant<int> changeable => changeable,
        int constant => constant,
        _ => defaultValue,
    };

    private void RefreshEnable() => Object.SetActive(CheckEnable());
}
