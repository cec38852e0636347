using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>How a place of the <see cref="StoneRelief"/> leans aside and up, how deep it lies between others, and how worn its edge is.</summary>
internal static class BrokenStone
{
    private const float Tone = 0.08f;
    private const float Bright = 0.35f;
    private const float Dark = 0.2f;

    public static RepeatingTexture Make() => new(Paint, StoneRelief.Size, PixelFormat.UncompressedR8G8B8A8);

    private static byte[] Paint()
    {
        var relief = StoneRelief.Shared;
        var (wide, near) = (StoneRelief.Blur(relief.Heights, 40), StoneRelief.Blur(relief.Heights, 6));
        var pixels = new byte[relief.Heights.Length * 4];
        Parallel.For(0, StoneRelief.Size, y =>
        {
            for (var x = 0; x < StoneRelief.Size; x++)
            {
                var at = StoneRelief.At(x, y);
                var rise = relief.Rise(x, y);
                rise /= MathF.Sqrt(1 + rise.LengthSquared());
                var deep = Math.Clamp((relief.Heights[at] - wide[at]) * 0.5f, -0.4f, 0.16f) + Math.Clamp((relief.Heights[at] - near[at]) * 2, -0.5f, 0.1f);
                var worn = Math.Clamp((relief.Soft[at] - near[at]) * 2.2f, -0.3f, 0.35f);
                (pixels[at * 4], pixels[at * 4 + 1]) = (ToByte(-rise.X), ToByte(-rise.Y));
                // The sky lies on what looks up, whatever the hour.
                (pixels[at * 4 + 2], pixels[at * 4 + 3]) = (ToByte(Tone * relief.Tones[at] + deep - (rise.Y < 0 ? Bright : Dark) * rise.Y), ToByte(worn));
            }
        });
        return pixels;
    }

    private static byte ToByte(float part) => (byte)Math.Clamp(127.5f + 127.5f * part, 0, 255);
}
