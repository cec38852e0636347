/*
 * Four times a second OnFrame turns the player's position and the corners in his movement's
 * NavPaths into points on this graphic. Draw then strokes the same points twice, wide in the edge
 * colour and narrower on top in the graphic's own. Draw only reads the list, so the line stays as
 * it was between two refills.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>A line on the map: the way that the player is going. It has an edge, so that it is none of the roads.</summary>
public sealed class MapTrail : Graphic
{
    private const float Between = 0.25f;
    private const float Half = 1.5f;
    private const float HalfWithEdge = 2.75f;

    [Authored] private Colour edge;
    [Authored] private RectTransform end = null!;

    private readonly List<Vector2> points = [];
    private float countdown;

    protected override void OnFrame()
    {
        countdown -= Time.UnscaledDelta;
        if (countdown > 0)
            return;
        countdown = Between;
        // Counted before the list is emptied: when a way has just ended, one more redraw has to
        // wipe the old line.
        var before = points.Count;
        points.Clear();
        if (BaseGameNetworkManager.CurrentMapInfo is { } map
            && GameInstance.PlayingCharacterEntity is { ActiveMovement: CharacterControllerEntityMovement { Functions.NavPaths: { Count: > 0 } way } } player)
        {
            points.Add(Locate(map, player.EntityTransform.Position));
            foreach (var corner in way)
                points.Add(Locate(map, corner));
        }
        end.GameObject.SetActive(points.Count > 0);
        if (points.Count > 0)
            end.LocalPosition = new Vector3(points[^1], 0);
        if (before + points.Count > 0)
            Redraw();
    }

    protected override void Draw(Painter painter)
    {
        Draw(painter, HalfWithEdge, edge);
        Draw(painter, Half, Colour);
    }

    private void Draw(Painter painter, float half, Colour colour)
    {
        Span<Vector2> stroke = stackalloc Vector2[4];
        for (var i = 1; i < points.Count; i++)
        {
            var ahead = points[i] - points[i - 1];
            // Two equal points have no direction, and normalizing zero would give NaN corners.
            if (ahead == Vector2.Zero)
                continue;
            // As long as half the width, so it serves as overhang and, turned a quarter, as
            // offset: a step of (10, 0) with half 1.5 gives a stroke 13 long and 3 wide.
            ahead = Vector2.Normalize(ahead) * half;
            var aside = new Vector2(-ahead.Y, ahead.X);
            // A little longer, so that no corner is open.
            (stroke[0], stroke[1]) = (points[i - 1] - ahead - aside, points[i] + ahead - aside);
            (stroke[2], stroke[3]) = (points[i] + ahead + aside, points[i - 1] - ahead + aside);
            painter.Draw(stroke, default, null, colour);
        }
    }

    private Vector2 Locate(BaseMapInfo map, Vector3 place)
    {
        var at = UIMinimapRenderer.Locate(map, place, Rect.Size);
        return new(at.X, at.Y);
    }
}
