/*
 * Activates its children and spreads them around a circle, each turned one step further from the
 * start direction.
 */
using Engine.Widgets;

namespace Brevant;

/// <summary>Places its children on a circle.</summary>
public partial class CircleLayout : Component
{
    private readonly List<RectTransform> children = [];

    public void Init(Vector2 start, float radius, float space)
    {
        if (Transform.ChildCount == 0)
        {
            Log.Error("CircleLayout Init Failed: child should not empty!");
            return;
        }
        children.Clear();
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            var child = (RectTransform)Transform.Children[i];
            child.GameObject.SetActive(true);
            // The start should have length 1, as the radius multiplies it: (1, 0) with radius 100
            // and space 90 gives (100, 0), (0, 100), (-100, 0).
            child.AnchoredPosition = Rotate(start, i * space) * radius;
            children.Add(child);
        }
    }

    /// <summary>Against the clock.</summary>
    public Vector2 Rotate(Vector2 v, float degree)
    {
        // The factor is pi / 180, as SinCos takes radians.
        var (sin, cos) = MathF.SinCos(degree * 0.017453292f);
        return new Vector2(cos * v.X - sin * v.Y, sin * v.X + cos * v.Y);
    }
}
