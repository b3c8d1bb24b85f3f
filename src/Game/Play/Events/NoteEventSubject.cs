namespace Quadrille.Game.Play.Events;

/// <summary>The note that an event is about.</summary>
public readonly record struct NoteEventSubject(int NoteId, string? NoteTag, bool MustHitSection);
