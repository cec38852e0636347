using Engine.Pictures;
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Draws the ways that people walk onto the map, lighter than its picture shows them.</summary>
public sealed class MapWays : Graphic
{
    private const float Half = 1.4f;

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
            for (var i = 1; shape.IsTrodden && i < shape.at.Count; i++)
                DrawStroke(painter, Locate(shape.at[i - 1]), Locate(shape.at[i]));
        }
    }

    private void DrawStroke(Painter painter, Vector2 from, Vector2 to)
    {
        if (from == to)
            return;
        var ahead = Vector2.Normalize(to - from) * Half;
        var aside = new Vector2(-ahead.Y, ahead.X);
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
