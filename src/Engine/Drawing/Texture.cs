namespace Quadrille.Engine;

/// <summary>A whole picture file. Its pixels are decoded when the window first needs them, or ahead of that.</summary>
public class Texture(string name, int width, int height, Func<byte[]> readPixels)
{
    /// <summary>One white pixel, for plain coloured areas.</summary>
    public static readonly Texture White = new("white", 1, 1, static () => [255, 255, 255, 255]);

    private readonly Lock gate = new();
    private byte[][]? levels;
    private bool wasTaken;

    public string Name { get; } = name;

    public int Width { get; } = width;

    public int Height { get; } = height;

    /// <summary>Decodes the picture as it was written: straight RGBA, top row first.</summary>
    public byte[] ReadPixels() => readPixels();

    /// <summary>Decodes now, on whatever thread calls, so that the window needn't wait for it.</summary>
    public void Prepare()
    {
        lock (gate)
        {
            if (!wasTaken)
                levels ??= MakeLevels();
        }
    }

    /// <summary>
    /// The picture and its smaller forms, each half as wide and high as the one before: RGBA, top row first, the alpha worked
    /// into the other channels, so that smoothed edges take no colour from unseen pixels.
    /// </summary>
    /// <remarks>The caller keeps them; the texture forgets them.</remarks>
    public byte[][] TakeLevels()
    {
        lock (gate)
        {
            var taken = levels ?? MakeLevels();
            levels = null;
            wasTaken = true;
            return taken;
        }
    }

    private byte[][] MakeLevels() => Pixels.MakeLevels(ReadPixels(), Width, Height);
}
