/*
 * Sets a line of glyphs by moving a pen, in units, past each one's advance. MoveTo starts a line;
 * letters, signs and grounds then follow in text order. Upright text on pixels picks a letter
 * picture by quarter pixel, other text scales the unshifted one.
 */
using System.Numerics;
using Engine.Pictures;

namespace Engine.Widgets;

/// <summary>Sets glyphs in a row. On the screen they stand on whole pixels; elsewhere they are scaled and turned.</summary>
internal struct LetterPainter
{
    private readonly Painter painter;
    private readonly int quarterSize;
    private readonly bool isSharp;
    private readonly float pixel;
    private Vector2 at;

    public LetterPainter(Painter painter, float size)
    {
        this.painter = painter;
        Size = size;
        isSharp = painter.IsOnPixels && painter.IsUpright;
        // Rounded so that close sizes share cached letters, within 1 to 400 pixels: 16 units at
        // scale 1.5 give 96 quarters, 24 pixels.
        quarterSize = Math.Clamp((int)MathF.Round(size * painter.Scale * 4), 4, 1600);
        pixel = quarterSize == 0 ? 1 : size / (quarterSize / 4f);
    }

    /// <summary>Units.</summary>
    public float Size { get; }

    public void MoveTo(Vector2 start) => at = start;

    /// <summary>Behind the next letters, as high as they are.</summary>
    /// <param name="width">As a share of their size.</param>
    public void DrawBehind(Sprite ground, float width, Colour colour) =>
        SpritePainter.Draw(painter, new Rectangle(at.X, at.Y - Size * 0.3f, width * Size, Size * 1.3f), ground, colour);

    public void Draw(Sprite sign, Glyph glyph, Colour colour)
    {
        var side = TextSign.Side * Size;
        if (colour.A > 0)
            SpritePainter.Draw(painter, new Rectangle(at.X + glyph.Offset.X * Size, at.Y - TextSign.Depth * Size, side, side), sign, colour);
        at.X += glyph.Advance * Size;
    }

    public void Draw(Glyph glyph, Colour colour)
    {
        var pen = at + glyph.Offset * Size;
        // Before the early returns, as a blank glyph has no picture but still takes its room.
        at.X += glyph.Advance * Size;
        var letter = glyph.Face.Find(glyph.Id, quarterSize);
        if (isSharp)
        {
            var spot = painter.ToSheet(pen);
            var quarters = (int)MathF.Floor(spot.X * FontFace.Phases + 0.5f);
            // 10.6 gives 42 quarters: phase 2 on pixel 10. The mask holds below zero too: -1 gives
            // phase 3 on pixel -1.
            var phase = quarters & FontFace.Phases - 1;
            var picture = letter.Get(phase);
            if (picture.Place.Texture is null)
                return;
            var corner = new Vector2((quarters - phase) / FontFace.Phases, MathF.Round(spot.Y)) + picture.Corner;
            painter.DrawOnSheet(corner, picture.Size, picture.Place.Texture, picture.Place.Part, painter.Fade(colour));
            return;
        }
        var plain = letter.Get(0);
        if (plain.Place.Texture is null)
            return;
        // The corner is in the picture's pixels, so it is turned into units first.
        var low = pen + plain.Corner * pixel;
        var area = new Rectangle(low.X, low.Y, plain.Size.X * pixel, plain.Size.Y * pixel);
        painter.Draw(area, plain.Place.Texture, plain.Place.Part, colour, colour, isOnPixels: false);
    }
}
