using Quadrille.Engine;

namespace Quadrille.Game.Menus.ModeSelect;

/// <summary>One way to play, as the mode selection offers it.</summary>
/// <param name="Title">In capitals.</param>
/// <param name="Line">What it is, in a few words.</param>
/// <param name="Color">Of the stall's awning.</param>
/// <param name="Keepers">Ids of the singers in the stall; a narrow one has room for the first.</param>
/// <param name="Mode">Its record says whether there is a stall at all.</param>
/// <param name="Choose">What a press does.</param>
/// <param name="Lock">What keeps it closed at first; none for a mode that is always open.</param>
public sealed record ModeOffer(
    string Title, string Line, Color Color, string[] Keepers, GameMode Mode, Action<ModeSelectController> Choose, ModeLock? Lock = null)
{
    public bool IsLocked => Lock?.IsLocked == true;
}
