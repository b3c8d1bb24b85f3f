namespace Quadrille.Engine;

/// <summary>A whole picture file. Its pixels are decoded when the window first needs them, or ahead of that.</summary>
public class Texture(string name, int width, int height, Func<byte[]> readPixels)
{
    /// <summary>One white pixel, for plain coloured areas.</summary>
    public static readonly Texture White = new("white", 1, 1, static () => [255, 255, 255, 255]);

    private readonly Lock gate = new();
    private byte[]? pixels;
    private bool wasTaken;

    public string Name { get; } = name;

    public int Width { get; } = width;

    public int Height { get; } = height;

    /// <summary>Decodes now, on whatever thread calls, so that the first drawing needn't wait.</summary>
    public void Prepare()
    {
        lock (gate)
        {
            if (!wasTaken)
                pixels ??= readPixels();
        }
    }

    /// <summary>Straight RGBA, top row first. The caller keeps them; the texture forgets them.</summary>
    public byte[] TakePixels()
    {
        lock (gate)
        {
            var taken = pixels ?? readPixels();
            pixels = null;
            wasTaken = true;
            return taken;
        }
    }
}
