using System.Numerics;
using HarfBuzzSharp;

namespace Engine.Widgets;

/// <summary>One font file. All lengths are shares of the letter size.</summary>
internal sealed class FontFace
{
    // Quarters of a pixel: letters keep even distances without being blurred.
    public const int Phases = 4;

    // Where a family's own figures rise and fall like small letters, it has others that stand in line. In a ligature the dot
    // of an i would be put above the f before it.
    private static readonly Feature[] features = [Feature.Parse("lnum"), Feature.Parse("-liga")];

    // Strokes of marks are thinner than a pixel.
    private const float FineBelow = 20;

    private static readonly Rasteriser rasteriser = new();

    private readonly Dictionary<(uint Glyph, int Size), Letter> letters = [];
    private readonly Font font;
    private readonly float perUnit;
    private readonly PixelFit? fit;

    private FontFace(Face face)
    {
        font = new Font(face);
        font.SetScale(face.UnitsPerEm, face.UnitsPerEm);
        font.SetFunctionsOpenType();
        perUnit = 1f / face.UnitsPerEm;
        if (font.TryGetHorizontalFontExtents(out var extents))
            (Ascent, Descent) = (extents.Ascender * perUnit, -extents.Descender * perUnit);
        if (Has('x'))
            fit = new PixelFit([HeightOf('x'), HeightOf('H'), HeightOf('d')]);
    }

    public float Ascent { get; } = 0.9f;

    /// <summary>Below the line, positive.</summary>
    public float Descent { get; } = 0.25f;

    public static FontFace? Open(string file)
    {
        try
        {
            using var blob = Blob.FromFile(file);
            var face = new Face(blob, 0);
            return face.GlyphCount > 0 ? new FontFace(face) : null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    public bool Has(int letter) => font.TryGetNominalGlyph((uint)letter, out _);

    /// <summary>Picks and places the glyphs for a part of a text, in the order in which they are drawn.</summary>
    public void Shape(string text, int from, int count, List<Glyph> into)
    {
        using var buffer = new HarfBuzzSharp.Buffer();
        buffer.AddUtf16(text.AsSpan(), from, count);
        buffer.GuessSegmentProperties();
        font.Shape(buffer, features);
        var infos = buffer.GetGlyphInfoSpan();
        var places = buffer.GetGlyphPositionSpan();
        for (var i = 0; i < infos.Length; i++)
        {
            var offset = new Vector2(places[i].XOffset, places[i].YOffset) * perUnit;
            into.Add(new Glyph(this, infos[i].Codepoint, (int)infos[i].Cluster, places[i].XAdvance * perUnit, offset));
        }
    }

    /// <summary>A letter in a size in pixels, given in quarters.</summary>
    public Letter Find(uint glyph, int quarterSize)
    {
        if (!letters.TryGetValue((glyph, quarterSize), out var letter))
            letters.Add((glyph, quarterSize), letter = new Letter(this, glyph, quarterSize / 4f));
        return letter;
    }

    /// <summary>Draws a letter that stands a share of a pixel to the right.</summary>
    internal LetterPicture Draw(uint glyph, float size, float shift)
    {
        var pixels = Trace(glyph, size, shift, out var corner, out var width);
        if (width == 0)
            return new LetterPicture(default, default, default);
        var height = pixels.Length / width;
        return new LetterPicture(Atlas.Add(width, height, pixels), corner, new Vector2(width, height));
    }

    /// <summary>How far it covers each pixel, row by row from the top, until the next letter is drawn; and its lower left corner as seen from the pen.</summary>
    internal ReadOnlySpan<byte> Trace(uint glyph, float size, float shift, out Vector2 corner, out int width)
    {
        (corner, width) = (default, 0);
        var outline = new ContourPen();
        Outlines.Draw(font.Handle, glyph, outline, size * perUnit);
        outline.Close();
        var parts = outline.Parts;
        if (parts.Count == 0)
            return [];
        fit?.Apply(parts, size);
        var left = (int)MathF.Floor(parts.Min(part => part.Left) + shift) - 1;
        var right = (int)MathF.Ceiling(parts.Max(part => part.Right) + shift) + 1;
        var top = (int)MathF.Ceiling(parts.Max(part => part.High)) + 1;
        var bottom = (int)MathF.Floor(parts.Min(part => part.Low)) - 1;
        (corner, width) = (new Vector2(left, bottom), right - left);
        rasteriser.Begin(width, top - bottom);
        foreach (var part in parts)
        {
            rasteriser.Ink = part.IsMark && size < FineBelow ? 1.5f : 1;
            part.Draw(rasteriser, left - shift, top);
            rasteriser.Close();
        }
        rasteriser.Ink = 1;
        return rasteriser.End();
    }

    /// <summary>The lowest and the highest place of a letter, seen from the line that it stands on.</summary>
    public (float Low, float High) FindReach(uint glyph) =>
        font.TryGetGlyphExtents(glyph, out var extents) ? ((extents.YBearing + extents.Height) * perUnit, extents.YBearing * perUnit) : default;

    private float HeightOf(char letter) => font.TryGetNominalGlyph(letter, out var glyph) ? FindReach(glyph).High : 0;
}
