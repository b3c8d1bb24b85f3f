using Quadrille.Engine;

namespace Quadrille.Game.Modes.Shooting;

/// <summary>A toy that can be shot with. Its model and its sound have its id as their name.</summary>
public sealed class WeaponProperty
{
    public string gunID = "";
    public string weaponName = "";
    public string description = "";
    public Sprite? icon;

    /// <summary>Belongs to every player from the start.</summary>
    public bool isDefault;

    /// <summary>Price in the shop; 0 for a break.</summary>
    public int coin;
}
