/*
 * Turns rectangles and convex shapes into vertices and indices of one DrawList. Begin empties the
 * list, and Enter must follow before graphics draw, as it sets the place, clip, fade and opacity
 * they are drawn with. Upright rectangles go through DrawUpright, which cuts them by their edges,
 * and the rest through DrawPolygon, which cuts corner by corner. Heights run upwards on the sheet
 * but downwards in a texture, so a part's Top belongs to the lower edge of an area. lastTexture
 * holds what was drawn last, so that plain areas can ask for white on the same texture.
 */
using System.Numerics;
using Engine.Pictures;

namespace Engine.Widgets;

/// <summary>
/// Where graphics draw: in units of their own rectangle, counted from its pivot. It places, fades and clips what it
/// is given, so that all of a canvas can share few textures.
/// </summary>
public sealed partial class Painter
{
    private readonly DrawList list = new();
    /// <summary>
    /// Working space of DrawPolygon; spots holds the texture point of the corner with the same
    /// index. Each cut of a convex shape adds at most one corner, so eight become twelve at most
    /// and sixteen are enough.
    /// </summary>
    private readonly Vector2[] corners = new Vector2[16];
    private readonly Vector2[] spots = new Vector2[16];
    /// <summary>
    /// Cut writes here and copies back, since it still reads the corners it would overwrite.
    /// </summary>
    private readonly Vector2[] cornersNext = new Vector2[16];
    private readonly Vector2[] spotsNext = new Vector2[16];
    private Matrix3x2 place;
    private Rectangle clip;
    private bool isUpright;
    private Texture? lastTexture;

    internal Painter() { }

    internal DrawList List => list;

    /// <summary>Pixels a unit: letters and shapes are made in this size.</summary>
    public float Scale { get; private set; } = 1;

    public float Opacity { get; private set; } = 1;

    /// <summary>On the screen, where edges and letters sit on whole pixels.</summary>
    internal bool IsOnPixels { get; private set; }

    /// <summary>Plain areas are drawn with the texture before them, if they can.</summary>
    internal void Begin(bool isOnPixels, float density, Texture? before = null)
    {
        list.Clear();
        lastTexture = before;
        IsOnPixels = isOnPixels;
        this.density = density;
    }

    private float density = 1;

    internal void Enter(in Matrix3x2 newPlace, in Rectangle newClip, in EdgeFade newFade, float opacity)
    {
        place = newPlace;
        clip = newClip;
        fade = newFade;
        Opacity = opacity;
        // Neither turned nor mirrored, so low stays below and to the left of high and a rectangle
        // can be cut by its edges alone.
        isUpright = place.M12 == 0 && place.M21 == 0 && place.M11 > 0 && place.M22 > 0;
        // The root of the area that one square unit takes up: stretched 2 by 8 it counts as 4,
        // times the density.
        Scale = density * MathF.Sqrt(Math.Abs(place.M11 * place.M22 - place.M12 * place.M21));
    }

    /// <summary>A point of the rectangle where it is drawn: a pixel, if <see cref="IsOnPixels"/>.</summary>
    internal Vector2 ToSheet(Vector2 point) => Vector2.Transform(point, place);

    internal bool IsUpright => isUpright;

    /// <summary>What this graphic draws from now on is only seen within an area.</summary>
    public void Narrow(Rectangle area)
    {
        // A mirroring place swaps the corners, so Min and Max sort them again. The narrower clip
        // lasts until the next Enter.
        var a = Vector2.Transform(new Vector2(area.X, area.Y), place);
        var b = Vector2.Transform(new Vector2(area.Right, area.Top), place);
        var low = Vector2.Min(a, b);
        var high = Vector2.Max(a, b);
        clip = clip.Meet(new Rectangle(low.X, low.Y, high.X - low.X, high.Y - low.Y));
    }

    /// <summary>A plain area.</summary>
    public void Fill(Rectangle area, Colour colour) => Fill(area, colour, colour);

    /// <summary>An area whose colour runs from the top to the bottom.</summary>
    public void Fill(Rectangle area, Colour top, Colour bottom)
    {
        var white = Atlas.WhiteOn(lastTexture);
        Draw(area, white.Texture, white.Part, top, bottom, isOnPixels: true);
    }

    /// <summary>A part of a texture, 0 to 1 from its top left.</summary>
    public void Draw(Rectangle area, Texture texture, Rectangle part, Colour colour) =>
        Draw(area, texture, part, colour, colour, isOnPixels: true);

    internal void Draw(Rectangle area, Texture texture, Rectangle part, Colour top, Colour bottom, bool isOnPixels)
    {
        var low = Vector2.Transform(new Vector2(area.X, area.Y), place);
        var high = Vector2.Transform(new Vector2(area.Right, area.Top), place);
        var (topBytes, bottomBytes) = (Fade(top), Fade(bottom));
        // Alpha is the top byte. One visible end is enough for a gradient, so it is left out only
        // if both have none.
        if ((topBytes | bottomBytes) >> 24 == 0)
            return;
        if (isUpright)
        {
            // Both the sheet and the caller must want whole pixels. Edges are rounded and not
            // sizes, so neighbours with a common edge still meet.
            if (IsOnPixels && isOnPixels)
            {
                low = new Vector2(MathF.Round(low.X), MathF.Round(low.Y));
                high = new Vector2(MathF.Round(high.X), MathF.Round(high.Y));
            }
            DrawUpright(low, high, texture, part, topBytes, bottomBytes);
            return;
        }
        // Once round from the lower left, since DrawPolygon gives the first two corners the bottom
        // colour.
        corners[0] = low;
        corners[1] = Vector2.Transform(new Vector2(area.Right, area.Y), place);
        corners[2] = high;
        corners[3] = Vector2.Transform(new Vector2(area.X, area.Top), place);
        spots[0] = new Vector2(part.X, part.Top);
        spots[1] = new Vector2(part.Right, part.Top);
        spots[2] = new Vector2(part.Right, part.Y);
        spots[3] = new Vector2(part.X, part.Y);
        DrawPolygon(4, texture, topBytes, bottomBytes);
    }

    /// <summary>A convex shape of up to eight corners, in order.</summary>
    public void Draw(ReadOnlySpan<Vector2> shape, ReadOnlySpan<Vector2> textureSpots, Texture? texture, Colour colour)
    {
        // Without a texture textureSpots isn't read and may be empty; the corners then share the
        // middle of the white part.
        var white = texture is null ? Atlas.WhiteOn(lastTexture) : default;
        for (var i = 0; i < shape.Length; i++)
        {
            corners[i] = Vector2.Transform(shape[i], place);
            spots[i] = texture is null ? white.Part.Centre : textureSpots[i];
        }
        DrawPolygon(shape.Length, texture ?? white.Texture, Fade(colour), Fade(colour));
    }

    /// <summary>An upright picture at a place on the sheet itself.</summary>
    internal void DrawOnSheet(Vector2 low, Vector2 size, Texture texture, Rectangle part, uint colour) =>
        DrawUpright(low, low + size, texture, part, colour, colour);

    /// <summary>Takes the colour out of everything from this vertex on.</summary>
    internal void MakeGrey(int from)
    {
        // Grey is marked by shifting the texture point, so doing this twice to a vertex would
        // shift it twice.
        foreach (ref var vertex in list.VerticesFrom(from))
            vertex.TexturePoint.X += DrawList.Grey;
    }

    internal uint Fade(Colour colour) => (colour with { A = colour.A * Opacity }).ToBytes();

    private void DrawUpright(Vector2 low, Vector2 high, Texture texture, Rectangle part, uint top, uint bottom)
    {
        // Merely touching the clip from outside counts as unseen. Empty areas end here too, so the
        // divisions by size below never meet a zero.
        if (low.X >= clip.Right || low.Y >= clip.Top || high.X <= clip.X || high.Y <= clip.Y || low.X >= high.X || low.Y >= high.Y)
            return;
        var (left, right, upper, lower) = (part.X, part.Right, part.Y, part.Top);
        if (low.X < clip.X || low.Y < clip.Y || high.X > clip.Right || high.Y > clip.Top)
        {
            var size = high - low;
            var newLow = Vector2.Max(low, new Vector2(clip.X, clip.Y));
            var newHigh = Vector2.Min(high, new Vector2(clip.Right, clip.Top));
            // The texture loses the same share as the area: if that runs from 0 to 100 and the
            // clip begins at 25, left moves on by a quarter of part.Width.
            left = part.X + part.Width * (newLow.X - low.X) / size.X;
            right = part.Right - part.Width * (high.X - newHigh.X) / size.X;
            upper = part.Y + part.Height * (high.Y - newHigh.Y) / size.Y;
            lower = part.Top - part.Height * (newLow.Y - low.Y) / size.Y;
            (low, high) = (newLow, newHigh);
        }
        var seen = new Rectangle(left, upper, right - left, lower - upper);
        if (fade.Reaches(low.Y, high.Y))
            DrawFading(low, high, texture, seen, top, bottom);
        else
            AddUpright(low, high, texture, seen, top, bottom);
    }

    private void AddUpright(Vector2 low, Vector2 high, Texture texture, Rectangle part, uint top, uint bottom)
    {
        lastTexture = texture;
        // The indices count from first, where these four vertices begin; the two triangles share
        // the line from lower left to upper right.
        list.Add(texture, null, 4, 6, out var vertices, out var indices, out var first);
        vertices[0] = new FlatVertex(low, new Vector2(part.X, part.Top), bottom);
        vertices[1] = new FlatVertex(new Vector2(high.X, low.Y), new Vector2(part.Right, part.Top), bottom);
        vertices[2] = new FlatVertex(high, new Vector2(part.Right, part.Y), top);
        vertices[3] = new FlatVertex(new Vector2(low.X, high.Y), new Vector2(part.X, part.Y), top);
        indices[0] = first;
        indices[1] = first + 1;
        indices[2] = first + 2;
        indices[3] = first;
        indices[4] = first + 2;
        indices[5] = first + 3;
    }

    private void DrawPolygon(int count, Texture texture, uint top, uint bottom)
    {
        // Cuts the shape at the four edges of the clip rectangle, one after the other.
        count = Cut(count, new Vector2(1, 0), clip.X);
        // The upper bounds are negated, as x up to Right is the same as -x from -Right on, so Cut
        // needs only one kind of comparison.
        count = Cut(count, new Vector2(-1, 0), -clip.Right);
        count = Cut(count, new Vector2(0, 1), clip.Y);
        count = Cut(count, new Vector2(0, -1), -clip.Top);
        if (count < 3)
            return;
        lastTexture = texture;
        list.Add(texture, null, count, (count - 2) * 3, out var vertices, out var indices, out var first);
        for (var i = 0; i < count; i++)
            vertices[i] = new FlatVertex(corners[i], spots[i], FadeAt(corners[i].Y, i < 2 ? bottom : top));
        // A fan around the first corner, which needs a convex shape: five corners give three
        // triangles and nine indices.
        for (var i = 0; i < count - 2; i++)
        {
            indices[i * 3] = first;
            indices[i * 3 + 1] = first + i + 1;
            indices[i * 3 + 2] = first + i + 2;
        }
    }

    /// <summary>
    /// Keeps what lies at or beyond edge, measured along inwards, and returns how many corners are
    /// left, perhaps none. Where a side crosses the edge, a new corner is put in together with its
    /// texture point.
    /// </summary>
    private int Cut(int count, Vector2 inwards, float edge)
    {
        var isInside = true;
        for (var i = 0; i < count; i++)
            isInside &= Vector2.Dot(corners[i], inwards) >= edge;
        if (isInside)
            return count;
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            var next = i + 1 == count ? 0 : i + 1;
            var here = Vector2.Dot(corners[i], inwards) - edge;
            var there = Vector2.Dot(corners[next], inwards) - edge;
            if (here >= 0)
            {
                cornersNext[kept] = corners[i];
                spotsNext[kept++] = spots[i];
            }
            if (here >= 0 != there >= 0)
            {
                // With here at 3 and there at -1 the crossing lies 3/4 of the way. One is negative
                // and the other isn't, so the divisor is never zero.
                var share = here / (here - there);
                cornersNext[kept] = Vector2.Lerp(corners[i], corners[next], share);
                spotsNext[kept++] = Vector2.Lerp(spots[i], spots[next], share);
            }
        }
        cornersNext.AsSpan(0, kept).CopyTo(corners);
        spotsNext.AsSpan(0, kept).CopyTo(spots);
        return kept;
    }
}
