using System.Numerics;

namespace Engine.Widgets;

/// <summary>
/// Turns outlines into pixels by the exact share of each pixel that they cover. Shapes are filled where outlines run
/// round in one direction; what runs the other way cuts holes. Points are pixels from the top left.
/// </summary>
internal sealed class Rasteriser : Pen
{
    private float[] cover = new float[64 * 64];
    private byte[] pixels = new byte[64 * 64];
    private int width;
    private int height;

    /// <summary>More than 1 darkens pixels that are only covered in part, as what is finer than a pixel needs it.</summary>
    public float Ink { get; set; } = 1;

    public void Begin(int newWidth, int newHeight)
    {
        (width, height) = (newWidth, newHeight);
        // A line that ends at the right edge touches the pixel after it.
        var needed = width * height + 2;
        if (cover.Length < needed)
        {
            cover = new float[needed];
            pixels = new byte[needed];
        }
        Array.Clear(cover, 0, needed);
    }

    /// <summary>The finished picture, row by row from the top; valid until the next one begins.</summary>
    public ReadOnlySpan<byte> End()
    {
        Close();
        for (var y = 0; y < height; y++)
        {
            var sum = 0f;
            for (var i = y * width; i < (y + 1) * width; i++)
            {
                sum += cover[i];
                pixels[i] = (byte)(Math.Min(Math.Abs(sum), 1) * 255 + 0.5f);
            }
        }
        return pixels.AsSpan(0, width * height);
    }

    // Each pixel notes how far the line covers what lies to the right of it; End sums that up along the row.
    protected override void DrawLine(Vector2 from, Vector2 to)
    {
        if (from.Y == to.Y)
            return;
        var direction = Ink;
        if (from.Y > to.Y)
        {
            (from, to) = (to, from);
            direction = -Ink;
        }
        var slope = (to.X - from.X) / (to.Y - from.Y);
        var y = Math.Max(from.Y, 0);
        var end = Math.Min(to.Y, height);
        while (y < end)
        {
            var row = (int)y;
            var nextY = Math.Min(row + 1, end);
            AddToRow(row, from.X + (y - from.Y) * slope, from.X + (nextY - from.Y) * slope, (nextY - y) * direction);
            y = nextY;
        }
    }

    private void AddToRow(int row, float x0, float x1, float rise)
    {
        if (x0 > x1)
            (x0, x1) = (x1, x0);
        var first = row * width;
        if (x1 <= 0)
        {
            cover[first] += rise;
            return;
        }
        if (x0 >= width)
            return;
        var length = x1 - x0;
        var x = x0;
        if (x < 0)
        {
            cover[first] += rise * -x0 / length;
            x = 0;
        }
        var last = Math.Min(x1, width);
        do
        {
            var column = Math.Min((int)x, width - 1);
            var next = Math.Min(column + 1, last);
            var part = length > 0 ? rise * (next - x) / length : rise;
            var share = (x + next) / 2 - column;
            cover[first + column] += part * (1 - share);
            if (column + 1 < width)
                cover[first + column + 1] += part * share;
            x = next;
        } while (x < last);
    }
}
