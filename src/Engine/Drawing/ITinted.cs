namespace Quadrille.Engine;

/// <summary>Something with a colour of its own, in the world or on a canvas.</summary>
public interface ITinted
{
    Color Color { get; set; }
}

/// <summary>Something that shows one sprite, in the world or on a canvas.</summary>
public interface IPictured
{
    Sprite? Sprite { get; set; }
}
