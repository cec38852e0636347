using System.Numerics;
using Engine.Pictures;

namespace Engine.Widgets;

/// <summary>Sets glyphs in a row. On the screen they stand on whole pixels; elsewhere they are scaled and turned.</summary>
internal struct LetterPainter
{
    private const float Rim = 1; // beside the dark edge that signs have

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
        quarterSize = Math.Clamp((int)MathF.Round(size * painter.Scale * 4), 4, 1600);
        pixel = quarterSize == 0 ? 1 : size / (quarterSize / 4f);
    }

    /// <summary>Units.</summary>
    public float Size { get; }

    public void MoveTo(Vector2 start) => at = start;

    /// <param name="rim">Of a ring around it; clear where the ground is dark.</param>
    public void Draw(Sprite sign, Colour colour, Colour rim)
    {
        var side = TextSign.Side * Size;
        var area = new Rectangle(at.X, at.Y - TextSign.Depth * Size, side, side);
        if (rim.A > 0)
            SpritePainter.Draw(painter, new Rectangle(area.X - Rim, area.Y - Rim, side + 2 * Rim, side + 2 * Rim), sign, rim);
        if (colour.A > 0)
            SpritePainter.Draw(painter, area, sign, colour);
        at.X += side;
    }

    public void Draw(Glyph glyph, Colour colour)
    {
        var pen = at + glyph.Offset * Size;
        at.X += glyph.Advance * Size;
        var letter = glyph.Face.Find(glyph.Id, quarterSize);
        if (isSharp)
        {
            var spot = painter.ToSheet(pen);
            var quarters = (int)MathF.Floor(spot.X * FontFace.Phases + 0.5f);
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
        var low = pen + plain.Corner * pixel;
        var area = new Rectangle(low.X, low.Y, plain.Size.X * pixel, plain.Size.Y * pixel);
        painter.Draw(area, plain.Place.Texture, plain.Place.Part, colour, colour, isOnPixels: false);
    }
}
