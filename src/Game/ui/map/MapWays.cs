/*
 * Strokes the trodden shapes of the scene's terrain onto the map. OnFrame takes map and terrain
 * when the map changes and asks for a redraw, for which Draw needs both. Draw asks MeetsOther
 * about the two ends of a shape, then DrawWay goes along it and hands strokes with their strength
 * to DrawStroke. Lengths are measured on the terrain, before Locate turns places into points of
 * this graphic.
 */
using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// Draws the ways that people walk onto the map, lighter than its picture shows them. One that meets no other at its end fades there into
/// the land.
/// </summary>
public sealed class MapWays : Graphic
{
    private const float Half = 1.4f;
    private const float Meeting = 5; // metres
    private const float Fading = 18;
    private const float Piece = 1.5f;

    private BaseMapInfo? drawn;
    private Terrain? terrain;

    protected override void OnFrame()
    {
        if (BaseGameNetworkManager.CurrentMapInfo is not { } map || map == drawn)
            return;
        (drawn, terrain) = (map, Scenes.FindFirst<TerrainView>()?.Terrain);
        Redraw();
    }

    protected override void Draw(Painter painter)
    {
        foreach (var shape in terrain?.shapes ?? [])
        {
            if (shape.IsTrodden && shape.at.Count > 1)
                DrawWay(painter, shape.at, MeetsOther(shape.at, shape.at[0]), MeetsOther(shape.at, shape.at[^1]));
        }
    }

    private void DrawWay(Painter painter, IReadOnlyList<Vector2> way, bool isJoinedAtStart, bool isJoinedAtEnd)
    {
        var length = 0f;
        for (var i = 1; i < way.Count; i++)
            length += Vector2.Distance(way[i - 1], way[i]);
        var passed = 0f;
        for (var i = 1; i < way.Count; i++)
        {
            var (from, to, step) = (way[i - 1], way[i], Vector2.Distance(way[i - 1], way[i]));
            // Whole means that no part lies within Fading of an open end. On a way of 100 open at
            // both ends, a segment from 20 to 80 is one stroke, while one from 10 to 30 is cut
            // into 14 pieces, as 20 / 1.5 is rounded up.
            var isWhole = (isJoinedAtStart || passed >= Fading) && (isJoinedAtEnd || length - passed - step >= Fading);
            var pieces = isWhole ? 1 : (int)MathF.Ceiling(step / Piece);
            for (var piece = 0; piece < pieces; piece++)
            {
                var at = passed + step * (piece + 0.5f) / pieces;
                // A joined end counts as Fading away and so dims nothing; otherwise the nearer
                // open end decides. A piece whose middle is 4.5 from it gets 4.5 / 18 = 0.25.
                var left = MathF.Min(isJoinedAtStart ? Fading : at, isJoinedAtEnd ? Fading : length - at);
                DrawStroke(
                    painter, Locate(Vector2.Lerp(from, to, (float)piece / pieces)), Locate(Vector2.Lerp(from, to, (piece + 1f) / pieces)),
                    isWhole ? 1 : Math.Clamp(left / Fading, 0, 1));
            }
            passed += step;
        }
    }

    private bool MeetsOther(IReadOnlyList<Vector2> way, Vector2 end)
    {
        foreach (var other in terrain!.shapes)
        {
            // The way itself is left out, as its end lies on it at distance zero and would count
            // as met.
            for (var i = 1; other.IsTrodden && other.at != way && i < other.at.Count; i++)
            {
                var (from, along) = (other.at[i - 1], other.at[i] - other.at[i - 1]);
                // Held between 0 and 1, so that the nearest point stays on the segment. The floor
                // of 0.01 prevents a division by zero where two points are equal.
                var share = Math.Clamp(Vector2.Dot(end - from, along) / MathF.Max(along.LengthSquared(), 0.01f), 0, 1);
                if (Vector2.Distance(end, from + along * share) < Meeting)
                    return true;
            }
        }
        return false;
    }

    private void DrawStroke(Painter painter, Vector2 from, Vector2 to, float strength)
    {
        if (from == to)
            return;
        var ahead = Vector2.Normalize(to - from) * Half;
        var aside = new Vector2(-ahead.Y, ahead.X);
        // Faint pieces end flush: where translucent strokes overlapped, the seam would show
        // stronger.
        if (strength < 1)
        {
            painter.Draw([from - aside, to - aside, to + aside, from + aside], default, null, Colour.WithAlpha(Colour.A * strength));
            return;
        }
        // With its corners cut, so that ways bend softly.
        painter.Draw(
            [from - ahead - aside / 2, from - aside, to - aside, to + ahead - aside / 2, to + ahead + aside / 2, to + aside, from + aside, from - ahead + aside / 2],
            default, null, Colour);
    }

    private Vector2 Locate(Vector2 place)
    {
        var at = UIMinimapRenderer.Locate(drawn!, new Vector3(place.X, 0, place.Y), Rect.Size);
        return new(at.X, at.Y);
    }
}
