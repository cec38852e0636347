using System.Numerics;

namespace Engine.Pictures;

/// <summary>The trace that a moving thing leaves in the air for a moment: blades, arrows, sparks.</summary>
[HookOrder(LateFrame = 60)]
public sealed class Trail : View
{
    private const int Most = 48;
    private const int Steps = 4; // from point to point, because a blow is over in a few frames
    private const int Rest = 2; // frames without a blow; from afar bodies move only in every second one
    private const float Narrowing = 0.6f; // towards its end, as a share of its width
    private const float Thinness = 0.3f; // of a sweep at which one looks from above: there it covers most, and would be a plate of milk

    // How solid it is from one edge to the other: a blade is fastest at its point, and air has no edges.
    private static readonly (float Place, float Strength)[] sweep = [(0.2f, 0), (0.6f, 0.25f), (0.9f, 1), (1, 0)];
    private static readonly (float Place, float Strength)[] thread = [(0, 0), (0.35f, 1), (0.65f, 1), (1, 0)];

    /// <summary>Seconds until the trace is gone.</summary>
    [Authored] private float length = 0.18f;

    /// <summary>From the object to the other edge of the trace, in its own space; none for a thread that faces the camera.</summary>
    [Authored] private Vector3 edge;
    [Authored] private float width = 0.05f;

    /// <summary>Of a thread, for each metre to the camera: what flies far away would be lost.</summary>
    [Authored] private float widthFromAfar;

    /// <summary>
    /// Degrees a second that the edge must turn: a blade leaves a trace in a blow, not on a walk. Of a thread, metres a second ahead of its bearer.
    /// </summary>
    [Authored] private float slowest;
    [Authored] private Colour colour = new(1, 1, 1, 0.55f);

    private readonly Point[] points = new Point[Most];
    private readonly Ribbon ribbon = new(sweep.Length);
    private int count;
    private int restedFrames = Rest;
    private Vector3 wayBefore;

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
        var eye = camera.Transform.Position;
        for (var i = 0; i < count - 1; i++)
        {
            for (var step = 0; step < Steps; step++)
                AddRow(i, step / (float)Steps, eye);
        }
        AddRow(count - 1, 0, eye);
        ribbon.End();
    }

    private void AddRow(int index, float share, Vector3 eye)
    {
        var (from, to) = (points[index], points[Math.Min(index + 1, count - 1)]);
        var before = points[from.IsFirst ? index : Math.Max(index - 1, 0)];
        var after = index + 2 >= count || points[index + 2].IsFirst ? to : points[index + 2];
        var near = Bend(before.Near, from.Near, to.Near, after.Near, share);
        var far = Bend(before.Far, from.Far, to.Far, after.Far, share);
        var fresh = Math.Clamp(1 - (float)((Time.Now - from.At - (to.At - from.At) * share) / length), 0, 1);
        // Between two blows there is nothing.
        var isSeen = to.IsFirst && index + 1 < count ? 0 : from.IsFirst ? share : 1;
        var profile = sweep;
        if (edge == Vector3.Zero)
        {
            profile = thread;
            var aside = Vector3.Cross(to.Near - before.Near, eye - near);
            aside = aside.LengthSquared() < 1e-10f ? default : Vector3.Normalize(aside) * (MathF.Max(width, widthFromAfar * Vector3.Distance(eye, near)) * fresh / 2);
            (near, far) = (near - aside, near + aside);
        }
        else
        {
            near = Vector3.Lerp(far, near, 1 - Narrowing * (1 - fresh));
        }
        var facing = Vector3.Normalize(eye - far);
        if (profile == sweep && Vector3.Cross(far - near, to.Far - before.Far) is var across && across.LengthSquared() > 1e-10f)
            isSeen *= 1 - Thinness * MathF.Abs(Vector3.Dot(Vector3.Normalize(across), facing));
        foreach (var (place, strength) in profile)
            ribbon.Add(Vector3.Lerp(near, far, place), colour.WithAlpha(colour.A * fresh * strength * isSeen), facing);
    }

    // A soft curve through the two in the middle.
    private static Vector3 Bend(Vector3 before, Vector3 from, Vector3 to, Vector3 after, float share) =>
        from + 0.5f * share * (to - before + share * (2 * before - 5 * from + 4 * to - after + share * (3 * (from - to) + after - before)));

    protected override void OnEnabled()
    {
        base.OnEnabled();
        CastsShadow = false;
        (count, restedFrames) = (0, Rest);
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
        {
            restedFrames = Rest;
            return;
        }
        var (near, far) = (Transform.Position, Transform.ToWorld(edge));
        var isThread = edge == Vector3.Zero;
        var way = isThread && slowest > 0 ? near - Transform.Root.Position : far - near;
        var least = isThread ? slowest : slowest * (MathF.PI / 180) * edge.Length();
        var isSlow = slowest > 0 && Vector3.Distance(way, wayBefore) < least * Time.Delta;
        wayBefore = way;
        if (!isSlow)
            points[count++] = new Point(near, far, Time.Now, restedFrames >= Rest);
        restedFrames = isSlow ? restedFrames + 1 : 0;
    }

    private readonly record struct Point(Vector3 Near, Vector3 Far, double At, bool IsFirst);
}
