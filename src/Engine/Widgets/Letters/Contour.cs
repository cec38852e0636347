using System.Numerics;

namespace Engine.Widgets;

/// <summary>A closed line around a part of a letter, in pixels, upwards from the line that it stands on.</summary>
internal sealed class Contour
{
    private readonly List<Vector2> points = [];

    public float Low { get; private set; } = float.MaxValue;

    public float High { get; private set; } = float.MinValue;

    public float Left { get; private set; } = float.MaxValue;

    public float Right { get; private set; } = float.MinValue;

    public void Add(Vector2 point)
    {
        points.Add(point);
        (Low, High) = (Math.Min(Low, point.Y), Math.Max(High, point.Y));
        (Left, Right) = (Math.Min(Left, point.X), Math.Max(Right, point.X));
    }

    public float Middle => (Left + Right) / 2;

    /// <summary>Stands above or below a letter, and is finer than its strokes.</summary>
    public bool IsMark { get; set; }

    public bool Holds(Contour other) => Low <= other.Low && High >= other.High && Left <= other.Left && Right >= other.Right;

    public void Move(Func<Vector2, Vector2> place)
    {
        var before = points.ToArray();
        points.Clear();
        (Low, High, Left, Right) = (float.MaxValue, float.MinValue, float.MaxValue, float.MinValue);
        foreach (var point in before)
            Add(place(point));
    }

    /// <summary>From the upper left corner of a picture.</summary>
    public void Draw(Pen pen, float left, float top)
    {
        pen.MoveTo(new Vector2(points[0].X - left, top - points[0].Y));
        for (var i = 1; i < points.Count; i++)
            pen.LineTo(new Vector2(points[i].X - left, top - points[i].Y));
    }
}

/// <summary>Collects the parts of a letter.</summary>
internal sealed class ContourPen : Pen
{
    public List<Contour> Parts { get; } = [];

    public override void MoveTo(Vector2 point)
    {
        base.MoveTo(point);
        Parts.Add(new Contour());
        Parts[^1].Add(point);
    }

    protected override void DrawLine(Vector2 from, Vector2 to) => Parts[^1].Add(to);
}
