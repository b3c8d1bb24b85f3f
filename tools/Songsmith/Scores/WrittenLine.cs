namespace Quadrille.Songsmith.Scores;

/// <summary>One line of the score: its first word, the rest, and where it stands.</summary>
public sealed record WrittenLine(string Name, string Text, int Number);
