namespace Desktop.Drawing;

/// <summary>
/// Paints flat faces into a square picture that repeats without a seam. Its last two bytes say how far a face leans aside and
/// up, so that a shader can light each as one.
/// </summary>
internal sealed class FlatFaces(byte[] pixels, int size, float metres)
{
    // Metres out for each metre along. Shaders know it, too.
    private const float MostLean = 1.5f;

    private readonly float scale = size / metres;

    public void Draw(Corner a, Corner b, Corner c, byte first = 0, byte second = 0)
    {
        var area = (b.X - a.X) * (c.Y - a.Y) - (c.X - a.X) * (b.Y - a.Y);
        if (area < 0.001f)
            return;
        var aside = ((b.Out - a.Out) * (c.Y - a.Y) - (c.Out - a.Out) * (b.Y - a.Y)) / area;
        var up = ((c.Out - a.Out) * (b.X - a.X) - (b.Out - a.Out) * (c.X - a.X)) / area;
        var (leanAside, leanUp) = (ToByte(aside), ToByte(up));
        var (left, right) = (Math.Min(a.X, Math.Min(b.X, c.X)) * scale, Math.Max(a.X, Math.Max(b.X, c.X)) * scale);
        var (low, high) = (Math.Min(a.Y, Math.Min(b.Y, c.Y)) * scale, Math.Max(a.Y, Math.Max(b.Y, c.Y)) * scale);
        for (var row = (int)MathF.Floor(low); row <= high; row++)
        {
            for (var column = (int)MathF.Floor(left); column <= right; column++)
            {
                var at = new Corner((column + 0.5f) / scale, (row + 0.5f) / scale, 0);
                if (Side(a, b, at) < 0 || Side(b, c, at) < 0 || Side(c, a, at) < 0)
                    continue;
                var i = ((row + size) % size * size + (column + size) % size) * 4;
                (pixels[i], pixels[i + 1], pixels[i + 2], pixels[i + 3]) = (first, second, leanAside, leanUp);
            }
        }
    }

    private static float Side(Corner a, Corner b, Corner at) => (b.X - a.X) * (at.Y - a.Y) - (at.X - a.X) * (b.Y - a.Y);

    private static byte ToByte(float lean) => (byte)(Math.Clamp(0.5f - lean / (2 * MostLean), 0, 1) * 255);

    /// <summary>In metres.</summary>
    internal readonly record struct Corner(float X, float Y, float Out);
}
