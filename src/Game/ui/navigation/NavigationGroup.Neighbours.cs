/*
 * Gives each child explicit neighbours found by where the children lie. UpdateChildNavigation does
 * nothing unless the number of children has changed or forceUpdateChildNavigation is set. For each
 * direction a child allows, FindChildSelectable scores the other children from a point on the
 * child's edge, and where it finds none, the group's own FindNext is asked instead.
 */
using Engine.Widgets;

namespace Torvane;

// Who is whose neighbour is worked out when the children change, not when a key is pressed.
public partial class NavigationGroup
{
    /// <summary>
    /// No real count equals -1, so the first pass runs.
    /// </summary>
    private int _dirtyChildCount = -1;

    private void UpdateChildNavigation(List<NavigationChild> children)
    {
        if (_dirtyChildCount == children.Count && !forceUpdateChildNavigation)
            return;
        forceUpdateChildNavigation = false;
        _dirtyChildCount = children.Count;
        foreach (var child in children)
        {
            // True for a child with just one axis; only such a child may wrap around.
            var isOneWay = child.vertical != child.horizontal;
            // Directions turn with the child, so up is its own top side.
            var turn = child.Transform.Rotation;
            Selectable? up = null, down = null, left = null, right = null;
            if (child.vertical)
            {
                up = FindChildSelectable(isOneWay, child, Vector3.Transform(Vector3.UnitY, turn)) ?? FindNext(MoveDirection.Up);
                down = FindChildSelectable(isOneWay, child, Vector3.Transform(-Vector3.UnitY, turn)) ?? FindNext(MoveDirection.Down);
            }
            if (child.horizontal)
            {
                left = FindChildSelectable(isOneWay, child, Vector3.Transform(-Vector3.UnitX, turn)) ?? FindNext(MoveDirection.Left);
                right = FindChildSelectable(isOneWay, child, Vector3.Transform(Vector3.UnitX, turn)) ?? FindNext(MoveDirection.Right);
            }
            child.Selectable.Navigation = NavigationMode.Explicit;
            child.Selectable.SetNeighbours(up, down, left, right);
        }
    }

    // Near and straight ahead is best; past the last comes the one farthest behind.
    private Selectable? FindChildSelectable(bool isOneWay, NavigationChild current, Vector3 way)
    {
        var origin = PointOnEdge(current.Transform, way);
        var wraps = isOneWay && WrapsAround;
        var (best, bestScore) = ((Selectable?)null, float.NegativeInfinity);
        var (farthest, farthestScore) = ((Selectable?)null, float.NegativeInfinity);
        foreach (var child in childs)
        {
            var other = child.Selectable;
            if (child == current || other == this || !other.CanBeUsed || other.Navigation == NavigationMode.None)
                continue;
            var step = CentreOf(child.Transform) - origin;
            var ahead = Vector3.Dot(way, step);
            // The distance is squared, so ahead / distance favours near and straight: 100 straight
            // ahead scores 100 / 10000 = 0.01, while 100 ahead and 100 aside scores 100 / 20000 =
            // 0.005.
            var distance = step.LengthSquared();
            if (wraps && ahead < 0)
            {
                // Here a greater distance wins: 200 straight back scores 200 * 40000, 100 back
                // only 100 * 10000.
                if (-ahead * distance > farthestScore)
                    (farthest, farthestScore) = (other, -ahead * distance);
            }
            else if (ahead > 0 && ahead / distance > bestScore)
            {
                (best, bestScore) = (other, ahead / distance);
            }
        }
        return best ?? farthest;
    }

    private static Vector3 CentreOf(Transform item) =>
        item.ToWorld(item is RectTransform rect ? new Vector3(rect.Rect.Centre, 0) : Vector3.Zero);

    private static Vector3 PointOnEdge(Transform item, Vector3 way)
    {
        if (item is not RectTransform rect)
            return item.Position;
        // The rotation is undone because the rect's edge is found in the item's own axes.
        var local = Vector3.Transform(way, Quaternion.Conjugate(item.Rotation));
        return item.ToWorld(GetPointOnRectEdge(rect, new Vector2(local.X, local.Y)));
    }

    private static Vector3 GetPointOnRectEdge(RectTransform? rect, Vector2 direction)
    {
        if (rect is null)
            return Vector3.Zero;
        // Scales the longer component to 1 so the point reaches the edge: (0.5, 0.25) becomes (1,
        // 0.5). A direction near zero is left alone, which avoids dividing by zero and stays at
        // about the centre.
        if (direction.LengthSquared() >= 1e-10f)
            direction /= Math.Max(Math.Abs(direction.X), Math.Abs(direction.Y));
        return new Vector3(rect.Rect.Centre + direction * rect.Rect.Size / 2, 0);
    }
}
