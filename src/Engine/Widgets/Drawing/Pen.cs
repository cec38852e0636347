/*
 * Breaks an outline into straight lines, which a derived class receives through DrawLine. Each
 * line or curve goes on from At, and MoveTo first closes the outline before it, so the last one
 * needs a Close of its own.
 */
using System.Numerics;

namespace Engine.Widgets;

/// <summary>Follows an outline. Curves become short lines.</summary>
internal abstract class Pen
{
    private Vector2 start;

    protected Vector2 At { get; private set; }

    public virtual void MoveTo(Vector2 point)
    {
        Close();
        start = At = point;
    }

    public void LineTo(Vector2 point)
    {
        DrawLine(At, point);
        At = point;
    }

    public void CurveTo(Vector2 control, Vector2 point)
    {
        // Kept, because LineTo moves At with each step.
        var from = At;
        var steps = Steps((from - 2 * control + point).Length());
        for (var i = 1; i <= steps; i++)
        {
            var t = i / (float)steps;
            LineTo(Vector2.Lerp(Vector2.Lerp(from, control, t), Vector2.Lerp(control, point, t), t));
        }
    }

    public void CurveTo(Vector2 first, Vector2 second, Vector2 point)
    {
        var from = At;
        // In an even S the first length can be zero, so the distance between the two controls is
        // added.
        var steps = Steps((from - first - second + point).Length() + (first - second).Length());
        for (var i = 1; i <= steps; i++)
        {
            var t = i / (float)steps;
            var (a, b, c) = (Vector2.Lerp(from, first, t), Vector2.Lerp(first, second, t), Vector2.Lerp(second, point, t));
            LineTo(Vector2.Lerp(Vector2.Lerp(a, b, t), Vector2.Lerp(b, c, t), t));
        }
    }

    public void Close()
    {
        if (At != start)
            DrawLine(At, start);
        At = start;
    }

    protected abstract void DrawLine(Vector2 from, Vector2 to);

    /// <summary>
    /// A bend of 8 gives 4 lines, and none at all still gives 1.
    /// </summary>
    private static int Steps(float bend) => Math.Clamp((int)MathF.Ceiling(MathF.Sqrt(bend * 2)), 1, 32);
}
