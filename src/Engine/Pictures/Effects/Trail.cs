using System.Numerics;

namespace Engine.Pictures;

/// <summary>The trace that a moving thing leaves in the air for a moment: blades, arrows, sparks.</summary>
[HookOrder(LateFrame = 60)]
public sealed class Trail : View
{
    private const int Most = 48;

    /// <summary>Seconds until the trace is gone.</summary>
    [Authored] private float length = 0.18f;

    /// <summary>From the object to the other edge of the trace, in its own space; none for a thread that faces the camera.</summary>
    [Authored] private Vector3 edge;
    [Authored] private float width = 0.05f;

    /// <summary>Degrees a second that the edge must turn: a blade leaves a trace in a blow, not on a walk.</summary>
    [Authored] private float slowest;
    [Authored] private Colour colour = new(1, 1, 1, 0.55f);

    private readonly (Vector3 Near, Vector3 Far, double At)[] points = new (Vector3, Vector3, double)[Most];
    private readonly Ribbon ribbon = new();
    private int count;
    private Vector3 edgeBefore;

    /// <summary>Off: no more is added, and what is there fades.</summary>
    public bool IsEmitting { get; set; } = true;

    public Colour Colour { get => colour; set => colour = value; }

    public override Mesh? Mesh => count < 2 ? null : ribbon.Mesh;

    public override bool IsTranslucent => true;

    public override bool IsInWorld => true;

    public override void Prepare(Camera camera)
    {
        if (count < 2)
            return;
        ribbon.Begin();
        for (var i = 0; i < count; i++)
        {
            var point = points[i];
            var fresh = 1 - (float)((Time.Now - point.At) / length);
            var (near, far) = (point.Near, point.Far);
            if (edge == Vector3.Zero)
            {
                var along = points[Math.Min(i + 1, count - 1)].Near - points[Math.Max(i - 1, 0)].Near;
                var aside = Vector3.Cross(along, camera.Transform.Position - near);
                aside = aside.LengthSquared() < 1e-10f ? default : Vector3.Normalize(aside) * (width * fresh / 2);
                (near, far) = (near - aside, near + aside);
            }
            ribbon.Add(near, far, colour.WithAlpha(colour.A * Math.Clamp(fresh, 0, 1)));
        }
        ribbon.End();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        CastsShadow = false;
        count = 0;
    }

    protected override void OnLateFrame()
    {
        var old = 0;
        while (old < count && Time.Now - points[old].At >= length)
            old++;
        if (count - old == Most)
            old++;
        if (old > 0)
        {
            Array.Copy(points, old, points, 0, count - old);
            count -= old;
        }
        if (!IsEmitting || !MainLoop.HasWindow)
            return;
        var (near, far) = (Transform.Position, Transform.ToWorld(edge));
        var isSlow = slowest > 0 && Vector3.Distance(far - near, edgeBefore) < slowest * (MathF.PI / 180) * Time.Delta * edge.Length();
        edgeBefore = far - near;
        if (!isSlow)
            points[count++] = (near, far, Time.Now);
    }
}
