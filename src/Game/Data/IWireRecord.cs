namespace Quadrille.Game.Data;

/// <summary>Marks what is sent to the cloud functions and what comes back. Field names are the members of the JSON.</summary>
public interface IWireRecord
{
    /// <summary>An answer can be read and still lack what it is for.</summary>
    bool IsWhole => true;
}
