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

    protected override void Apply(int loop, float loopTime) => block!.ShownLength = (int)(text.Length * Progress(loop, loopTime));
}
