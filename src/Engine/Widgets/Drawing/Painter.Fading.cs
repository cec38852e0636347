/*
 * Draws upright pieces whose opacity falls off towards the heights set in fade: DrawFading cuts
 * them into bands, and FadeAt, which DrawPolygon uses too, works out the alpha at one height.
 */
using System.Numerics;
using Engine.Pictures;

namespace Engine.Widgets;

public sealed partial class Painter
{
    private EdgeFade fade = EdgeFade.None;

    // Opacity runs evenly between corners, so it's cut where the fading begins.
    private void DrawFading(Vector2 low, Vector2 high, Texture texture, Rectangle part, uint top, uint bottom)
    {
        // From 0 to 100, with fade.Low at 20 and fade.High at 90, this gives 0 to 20, 20 to 90 and
        // 90 to 100.
        var from = low.Y;
        while (from < high.Y)
        {
            var to = from < fade.Low ? Math.Min(fade.Low, high.Y) : from < fade.High ? Math.Min(fade.High, high.Y) : high.Y;
            var (start, end) = ((from - low.Y) / (high.Y - low.Y), (to - low.Y) / (high.Y - low.Y));
            // Texture rows run downwards while heights run upwards, so the share is taken off
            // part.Top.
            var piece = part with { Y = part.Top - part.Height * end, Height = part.Height * (end - start) };
            AddUpright(
                low with { Y = from }, high with { Y = to }, texture, piece,
                FadeAt(to, Mix(bottom, top, end)), FadeAt(from, Mix(bottom, top, start)));
            from = to;
        }
    }

    private uint FadeAt(float height, uint colour) =>
        colour & 0xffffff | (uint)MathF.Round((colour >> 24) * fade.OpacityAt(height)) << 24;

    private static uint Mix(uint from, uint to, float share)
    {
        if (from == to)
            return from;
        var mixed = 0u;
        for (var shift = 0; shift < 32; shift += 8)
            mixed |= (uint)MathF.Round(float.Lerp(from >> shift & 255, to >> shift & 255, share)) << shift;
        return mixed;
    }
}
