/*
 * Draws a strip through the points that is rebuilt for the camera in each Prepare. Every point
 * becomes two edge points in the world, half the width to each side, across both the line and the
 * way to the camera.
 */
using System.Numerics;

namespace Engine.Pictures;

/// <summary>A line of even width through points; it always shows its broad side.</summary>
public sealed class Line : View
{
    [Authored] private List<Vector3> points = [];
    [Authored] private float width = 0.05f;
    [Authored] private Colour colour = Colour.White;

    private readonly Ribbon ribbon = new();

    /// <summary>In the object's space.</summary>
    public List<Vector3> Points => points;

    public float Width { get => width; set => width = value; }

    public Colour Colour { get => colour; set => colour = value; }

    public override Mesh? Mesh => points.Count < 2 ? null : ribbon.Mesh;

    public override bool IsTranslucent => colour.A < 1;

    public override bool IsInWorld => true;

    public override void Prepare(Camera camera)
    {
        if (points.Count < 2)
            return;
        ribbon.Begin();
        for (var i = 0; i < points.Count; i++)
        {
            var at = Transform.ToWorld(points[i]);
            // Runs from the point before to the point after, so corners get a middle direction;
            // the ends use themselves for the missing neighbour.
            var along = Transform.ToWorld(points[Math.Min(i + 1, points.Count - 1)]) - Transform.ToWorld(points[Math.Max(i - 1, 0)]);
            var aside = Vector3.Cross(along, camera.Transform.Position - at);
            // Seen end on, or where points coincide, there is no sideways direction. The line
            // narrows to nothing there instead of getting NaN corners.
            aside = aside.LengthSquared() < 1e-10f ? default : Vector3.Normalize(aside) * (width / 2);
            ribbon.Add(at - aside, at + aside, colour);
        }
        ribbon.End();
    }
}
