namespace Quadrille.Engine;

/// <summary>Writes a text letter by letter.</summary>
internal sealed class Typing : Motion
{
    private TextBlock? block;
    private string text = "";

    public void Set(TextBlock newBlock, string newText, float seconds)
    {
        block = newBlock;
        text = newText;
        Length = Math.Max(0, seconds);
        Ease = Ease.Linear;
    }

    public override void Reset()
    {
        base.Reset();
        block = null;
        text = "";
    }

    protected override void Begin() => block!.Set(text);

    /// <summary>A mark at the beginning takes its time at the end: nobody waits for the first letter of a coloured line.</summary>
    protected override void Apply(int loop, float loopTime) =>
        block!.ShownLength = ColorTag.Read(text, out _) + (int)(text.Length * Progress(loop, loopTime));
}
