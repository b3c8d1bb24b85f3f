using System.Numerics;
using Quadrille.Engine;

namespace Quadrille.Game.Modes.Shooting;

/// <summary>A toy that can be shot with. Its model and its sound have its id as their name.</summary>
public sealed class WeaponProperty
{
    public string gunID = "";
    public string weaponName = "";
    public string description = "";
    public Sprite? icon;

    /// <summary>Brings the model to where all toys are held, whatever the hinge of its drawing.</summary>
    public Vector3 offsetPosition;

    /// <summary>Belongs to every player from the start.</summary>
    public bool isDefault;

    /// <summary>Price in the shop; 0 for a break.</summary>
    public int coin;
}
