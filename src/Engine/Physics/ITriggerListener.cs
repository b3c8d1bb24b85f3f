namespace Quadrille.Engine;

/// <summary>A component that is told when another box comes into contact with the box on its object.</summary>
public interface ITriggerListener
{
    /// <summary>Called once for each contact, after the fixed step in which it began.</summary>
    void OnTriggerEnter(BoxCollider other);
}
