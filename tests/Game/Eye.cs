/*
 * Draws the game's quads in plain code into an array of colours, which Save writes as a PNG and
 * ShareOf searches for a colour. Both call Look first, which sets size, corner, picture and marks
 * anew; Draw and Blend rely on these. For each quad, Draw finds the pixels inside it, Sample reads
 * the texture there and Blend lays the colour over the picture or changes the mask. Screen
 * positions have y up, but the picture's rows run from the top down.
 */
using System.IO.Compression;
using System.Numerics;
using System.Runtime.CompilerServices;
using Quadrille.Desktop;
using Quadrille.Desktop.Drawing;
using Quadrille.Engine;

namespace Quadrille.Tests.Game;

/// <summary>Sees what a game shows, without a window or a graphics card, and keeps it as a PNG.</summary>
internal sealed class Eye(World world)
{
    private const float MaskedFrom = 0.5f;
    /// <summary>
    /// Distance between colours whose channels go from 0 to 1: about 25 steps of 255 if only one
    /// channel differs.
    /// </summary>
    private const float SameColor = 0.1f;

    private readonly DrawList list = new();
    /// <summary>
    /// Keeps the levels of a texture for as long as the texture lives, without keeping it alive.
    /// </summary>
    private readonly ConditionalWeakTable<Texture, byte[][]> seen = [];
    private Vector2 corner;
    private int width;
    private int height;
    private Vector4[] picture = [];
    private bool[] marks = [];

    /// <summary>Where the picture lies in its window; none when it fills it.</summary>
    public PictureArea? Area { get; set; }

    /// <summary>Writes the present picture to a file. The game's clock stands still meanwhile.</summary>
    public void Save(string path)
    {
        Look();
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        using var file = File.Create(path);
        file.Write([137, 80, 78, 71, 13, 10, 26, 10]);
        // Width and height, then 8 bits a channel and colour type 2, which is RGB without alpha,
        // matching the three bytes a pixel from WriteRows.
        WriteChunk(file, "IHDR"u8, [.. BigEndian(width), .. BigEndian(height), 8, 2, 0, 0, 0]);
        using var data = new MemoryStream();
        // Must be closed before the data is taken, since the last compressed bytes are written on
        // closing.
        using (var packed = new ZLibStream(data, CompressionLevel.Fastest, leaveOpen: true))
            WriteRows(packed);
        WriteChunk(file, "IDAT"u8, data.ToArray());
        WriteChunk(file, "IEND"u8, []);
    }

    /// <summary>How much of an area has a colour now, from 0 to 1.</summary>
    /// <param name="area">In screen pixels, y up.</param>
    public float ShareOf(Color color, Bounds area)
    {
        Look();
        var (pixels, found) = (0, 0);
        for (var y = Math.Max(0, (int)area.Min.Y); y < Math.Min(height, area.Max.Y); y++)
        {
            for (var x = Math.Max(0, (int)area.Min.X); x < Math.Min(width, area.Max.X); x++, pixels++)
            {
                // Turns y up into rows from the top: with a height of 100, y 0 is row 99.
                var seen = picture[(height - 1 - y) * width + x];
                if (Vector3.Distance(new(seen.X, seen.Y, seen.Z), new(color.R, color.G, color.B)) < SameColor)
                    found++;
            }
        }
        // An area without pixels gives 0 instead of a division by zero.
        return (float)found / Math.Max(1, pixels);
    }

    private void Look()
    {
        var area = Area ?? new PictureArea(0, 0, world.Screen.Width, world.Screen.Height);
        // The margin is the same on both sides: an area 400 wide that starts at 100 makes a
        // picture 600 wide.
        corner = new Vector2(area.X, area.Y);
        (width, height) = (area.Width + 2 * area.X, area.Height + 2 * area.Y);
        var ground = Camera.Main?.Background ?? Color.Black;
        picture = new Vector4[width * height];
        Array.Fill(picture, new(ground.R, ground.G, ground.B, 1));
        marks = new bool[width * height];
        world.Drawing.Fill(list);
        Painter.AddBars(list, area, width, height, Camera.Main?.IsWide == true);
        foreach (ref readonly var batch in list.Batches)
        {
            // Each quad has four vertices of its own; batches and quads are drawn in list order,
            // later ones over earlier ones.
            for (var first = batch.FirstVertex; first < batch.FirstVertex + batch.VertexCount; first += 4)
                Draw(list.Vertices.Slice(first, 4), batch.State);
        }
    }

    /// <summary>Corners are lower left, upper left, lower right, upper right.</summary>
    private void Draw(ReadOnlySpan<Vertex> quad, in DrawState state)
    {
        // The fourth corner isn't read: the quad is taken as a parallelogram, whose last corner is
        // far + along. If one of the three has no place on the screen, the whole quad is left out.
        var (origin, right, up) = (Place(quad[0], state), Place(quad[2], state), Place(quad[1], state));
        if (origin is not { } start || right is not { } far || up is not { } high)
            return;
        // Sheets in space are seen a little flatter than they are: good enough to look at.
        var (across, along) = (far - start, high - start);
        // Signed, so mirrored quads have a negative area; u and v are divided by it and still come
        // out between 0 and 1. Quads with almost no area are skipped, as that division would fail.
        var area = across.X * along.Y - across.Y * along.X;
        if (MathF.Abs(area) < 1e-6f)
            return;
        var (min, max) = (Vector2.Min(Vector2.Min(start, far), Vector2.Min(high, far + along)), Vector2.Max(Vector2.Max(start, far), Vector2.Max(high, far + along)));
        if (state.Clip is { } clip)
            (min, max) = (Vector2.Max(min, clip.Min + corner), Vector2.Min(max, clip.Max + corner));
        (min, max) = (Vector2.Max(min, Vector2.Zero), Vector2.Min(max, new(width, height)));
        var (uv, uvRight, uvUp) = (quad[0].Uv, quad[2].Uv - quad[0].Uv, quad[1].Uv - quad[0].Uv);
        var levels = LevelsOf(state.Texture);
        // Texels per pixel along one side. A texture of 256 by 256 on 64 by 64 pixels gives 4, and
        // so level 2. Enlarged textures stay at level 0.
        var density = MathF.Sqrt(MathF.Abs((uvRight.X * uvUp.Y - uvRight.Y * uvUp.X) * state.Texture.Width * state.Texture.Height / area));
        var level = Math.Clamp((int)MathF.Round(MathF.Log2(Math.Max(density, 1))), 0, levels.Length - 1);
        // The first corner's colour tints the whole quad.
        var tint = Unpack(quad[0].Color);
        // Takes the pixels whose centres lie within the box: from a minimum of 2.3 it starts at 2,
        // from 2.7 at 3.
        for (var y = (int)MathF.Ceiling(min.Y - 0.5f); y < max.Y - 0.5f; y++)
        {
            for (var x = (int)MathF.Ceiling(min.X - 0.5f); x < max.X - 0.5f; x++)
            {
                var place = new Vector2(x + 0.5f, y + 0.5f) - start;
                // Solves place = u * across + v * along. With across (10, 0), along (0, 5) and
                // place (5, 2.5), the area is 50 and both are 0.5.
                var u = (place.X * along.Y - place.Y * along.X) / area;
                var v = (across.X * place.Y - across.Y * place.X) / area;
                // The upper ends are left out, so that a centre on the edge between two neighbours
                // isn't drawn by both.
                if (u is >= 0 and < 1 && v is >= 0 and < 1)
                    Blend(x, y, Sample(state.Texture, levels[level], level, uv + u * uvRight + v * uvUp) * tint, state.Mask);
            }
        }
    }

    private Vector2? Place(in Vertex vertex, in DrawState state)
    {
        if (state.Depth is not { } view)
            return corner + new Vector2(vertex.Position.X, vertex.Position.Y);
        var seen = Vector4.Transform(vertex.Position, view.ToScreen);
        // With W at zero or below, the point isn't in front of the viewer, and dividing would put
        // it in a false place.
        return seen.W > 0 ? corner + new Vector2(seen.X, seen.Y) / seen.W : null;
    }

    private void Blend(int x, int y, Vector4 color, MaskMode mask)
    {
        var index = (height - 1 - y) * width + x;
        // A mask that writes changes only the marks, never the picture. Inside draws where a mark
        // is set, None everywhere, and other modes where no mark is. Colours count as already
        // multiplied by their alpha, so only what lies below is weakened.
        if (mask == MaskMode.Writes)
            marks[index] |= color.W >= MaskedFrom;
        else if (mask == MaskMode.None || marks[index] == (mask == MaskMode.Inside))
            picture[index] = color + picture[index] * (1 - color.W);
    }

    /// <summary>
    /// Live pixels are taken afresh on each call, as a stored copy would grow old; they have a
    /// single level.
    /// </summary>
    private byte[][] LevelsOf(Texture texture) => texture is LiveTexture live ? [live.Pixels] : seen.GetValue(texture, static known => known.TakeLevels());

    private static Vector4 Sample(Texture texture, byte[] pixels, int level, Vector2 uv)
    {
        var (columns, rows) = (Math.Max(1, texture.Width >> level), Math.Max(1, texture.Height >> level));
        // Texel centres lie at halves. With 4 columns and u 0.5, this gives 1.5: an even mix of
        // columns 1 and 2.
        var place = uv * new Vector2(columns, rows) - new Vector2(0.5f);
        var (left, top) = ((int)MathF.Floor(place.X), (int)MathF.Floor(place.Y));
        var (x, y) = (place.X - left, place.Y - top);
        return Vector4.Lerp(Vector4.Lerp(At(left, top), At(left + 1, top), x), Vector4.Lerp(At(left, top + 1), At(left + 1, top + 1), x), y);

        Vector4 At(int column, int row)
        {
            // Neighbours beyond the border, such as column -1, take the texel at the edge.
            var start = (Math.Clamp(row, 0, rows - 1) * columns + Math.Clamp(column, 0, columns - 1)) * 4;
            return new Vector4(pixels[start], pixels[start + 1], pixels[start + 2], pixels[start + 3]) / 255;
        }
    }

    private static Vector4 Unpack(uint color) => new Vector4(color & 255, color >> 8 & 255, color >> 16 & 255, color >> 24) / 255;

    private void WriteRows(Stream target)
    {
        // The first byte of a row names its PNG filter and stays 0, for none.
        var row = new byte[1 + width * 3];
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                // Blending can go beyond 1, and a cast to byte wouldn't stop at 255.
                var color = Vector4.Clamp(picture[y * width + x], Vector4.Zero, Vector4.One) * 255;
                (row[1 + x * 3], row[2 + x * 3], row[3 + x * 3]) = ((byte)color.X, (byte)color.Y, (byte)color.Z);
            }
            target.Write(row);
        }
    }

    private static void WriteChunk(Stream file, ReadOnlySpan<byte> name, byte[] data)
    {
        // The checksum covers name and data, whereas the length counts the data alone; so IEND has
        // length 0 and still a checksum.
        byte[] body = [.. name, .. data];
        file.Write(BigEndian(data.Length));
        file.Write(body);
        file.Write(BigEndian((int)Crc(body)));
    }

    private static byte[] BigEndian(int number) => [(byte)(number >> 24), (byte)(number >> 16), (byte)(number >> 8), (byte)number];

    private static uint Crc(byte[] data)
    {
        // PNG's CRC-32 starts with all bits set, takes the lowest bit first and is inverted at the
        // end.
        var crc = uint.MaxValue;
        foreach (var value in data)
        {
            crc ^= value;
            for (var bit = 0; bit < 8; bit++)
                crc = (crc & 1) != 0 ? crc >> 1 ^ 0xEDB88320 : crc >> 1;
        }
        return ~crc;
    }
}
