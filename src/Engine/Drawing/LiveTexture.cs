namespace Quadrille.Engine;

/// <summary>A picture that the game writes while it runs. Only the rows that have changed go to the window.</summary>
public sealed class LiveTexture(string name, int width, int height) : Texture(name, width, height, static () => [])
{
    private int firstRow;
    private int endRow = height;

    /// <summary>RGBA with the alpha worked into the other channels, top row first.</summary>
    public byte[] Pixels { get; } = new byte[width * height * 4];

    public bool HasChanged => endRow > firstRow;

    public void MarkChanged(int row, int count)
    {
        firstRow = HasChanged ? Math.Min(firstRow, row) : row;
        endRow = Math.Max(endRow, row + count);
    }

    /// <summary>Gives the rows that have changed since the last call, as a range of rows.</summary>
    public (int First, int Count) TakeChange()
    {
        var change = (firstRow, endRow - firstRow);
        firstRow = endRow = 0;
        return change;
    }
}
