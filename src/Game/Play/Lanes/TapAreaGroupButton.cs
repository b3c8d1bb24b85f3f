using Quadrille.Engine;

namespace Quadrille.Game.Play.Lanes;

/// <summary>Joins two neighbouring lanes on each side while linked notes come near: one press hits both.</summary>
public sealed class TapAreaGroupButton : Component
{
    public SceneObject groupButtonLeft = null!;
    public SceneObject groupButtonRight = null!;

    public static TapAreaGroupButton? ins => Latest<TapAreaGroupButton>.Value;

    public void SetGroupLeftActive(bool isActive) => groupButtonLeft.SetActive(isActive);

    public void SetGroupRightActive(bool isActive) => groupButtonRight.SetActive(isActive);

    protected override void OnCreate()
    {
        Latest<TapAreaGroupButton>.Value = this;
        SetGroupLeftActive(false);
        SetGroupRightActive(false);
    }
}
