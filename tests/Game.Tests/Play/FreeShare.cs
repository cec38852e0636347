/*
 * Samples points on a body's model and follows a straight line from the camera to each, through
 * the triangles of the other views. Find leads: it clears sightlines, picks the points, then lets
 * one view after another raise the hidden amount of each point. One corner list serves first for
 * the body and then for each obstacle, so it must be refilled before triangles are tested against
 * it. The result is the average left unhidden, with the view that added most named as the cause.
 */
using Engine.Pictures;

namespace Play;

/// <summary>
/// How much of somebody a camera sees, by the triangles of all that stands before him. Leaves aren't among them: they give way in the
/// shaders. Needs no window.
/// </summary>
internal sealed class FreeShare
{
    private const int Points = 60;
    private const float Farthest = 30;
    private const float Glass = 0.25f; // so much of it is still there
    private const float Beside = 0.05f; // metres before him: what he holds or sits on

    private readonly List<Vector3> points = [];
    /// <summary>
    /// Scratch space in world coordinates, in the order of the mesh's vertices so that its indices
    /// fit. It holds one mesh or instance at a time, except in FindPoints, which gathers the whole
    /// body.
    /// </summary>
    private readonly List<Vector3> corners = [];
    /// <summary>
    /// One amount for each point: 0 is open, Glass is partly hidden, 1 is fully hidden. It only
    /// ever rises during a search.
    /// </summary>
    private float[] hidden = [];

    /// <summary>What hides most of him.</summary>
    public string? Cause { get; private set; }

    /// <param name="upper">Which part of his height counts, from his head down.</param>
    public float Find(Transform who, Camera camera, float upper)
    {
        Clear(camera);
        FindPoints(who, upper);
        hidden = new float[points.Count];
        (Cause, var most) = (null, 0f);
        foreach (var view in View.All)
        {
            // His own parts are left out here, or his front would hide his back.
            if (view.IsForcedOff || view.IsTranslucent || view.FollowsGround || view.Absence >= 0.5f || view.Mesh is not { IndexCount: > 0 } mesh || view.Transform.IsWithin(who))
                continue;
            var before = hidden.Sum();
            if (view is ManyView many)
                Pass(many, mesh, camera);
            else if (mesh is not { Sway: > 0 } && Place(view, mesh, camera))
                Pass(mesh, camera, view is not GroundView && mesh.BoneCount <= 1);
            // A view is credited only with what it adds to those before it: of two walls that each
            // cover everything, the first gets 60 and the second 0.
            var more = hidden.Sum() - before;
            if (more > most)
                (Cause, most) = (Name(view), more);
        }
        // With 15 points behind walls and 20 behind glass, 15 + 20 * 0.25 = 20 of 60 are hidden,
        // which gives 0.67. Without points the result is 1.
        return 1 - hidden.Sum() / Math.Max(hidden.Length, 1);
    }

    // What vanishes before a lens does so when it is drawn.
    private static void Clear(Camera camera)
    {
        var (sightline, eye) = (new Sightline(camera), camera.Transform.Position);
        foreach (var view in View.All)
        {
            if (view is ModelView { Mesh: { } mesh } && Vector3.DistanceSquared(view.Transform.Position, eye) < Farthest * Farthest)
                sightline.Clear(view, mesh);
            else if (view is Scatter { Mesh: { } plants })
                sightline.Clear(view, plants);
        }
    }

    private void FindPoints(Transform who, float upper)
    {
        corners.Clear();
        foreach (var view in View.All)
        {
            if (view is ModelView { Mesh: { IsTranslucent: false } mesh } && !view.IsForcedOff && view.Transform.IsWithin(who))
                AddCorners(view, mesh);
        }
        points.Clear();
        if (corners.Count == 0)
            return;
        var (low, high) = (corners.Min(corner => corner.Y), corners.Max(corner => corner.Y));
        // With feet at 0, head at 2 and upper at 0.25, corners above 1.5 stay. Upper must be above
        // 0 for the highest corner to pass.
        var seen = corners.Where(corner => corner.Y > high - (high - low) * upper).ToArray();
        for (var i = 0; i < Points; i++)
            points.Add(seen[i * seen.Length / Points]);
    }

    private void AddCorners(View view, Mesh mesh)
    {
        // Bones pose the mesh only if their count matches; otherwise the view's own transform
        // places it rigidly.
        var bones = view is ModelView { Model: { } model } body && body.Bones.Length == mesh.BoneCount ? body : null;
        for (var i = 0; i < mesh.VertexCount; i++)
        {
            ref var corner = ref mesh.Vertices[i];
            if (bones is null)
                corners.Add(view.IsInWorld ? corner.Position : view.Transform.ToWorld(corner.Position));
            else
                corners.Add(Vector3.Lerp(Move(bones, corner.BoneA, corner.Position), Move(bones, corner.BoneB, corner.Position), corner.IsBending ? corner.Blend / 255f : 0));
        }
    }

    /// <summary>
    /// Taking off the bone's rest position makes the point relative to the bone, whose present
    /// transform then carries it into the world.
    /// </summary>
    private static Vector3 Move(ModelView body, byte bone, Vector3 point) => body.Bones[bone].ToWorld(point - body.Model!.Skeleton.Rest[bone]);

    private bool Place(View view, Mesh mesh, Camera camera)
    {
        var (centre, radius) = view.IsInWorld ? (mesh.Centre, mesh.Radius) : (view.Transform.ToWorld(mesh.Centre), mesh.Radius * view.Transform.Scale.Y);
        // A pose can carry corners outside the resting sphere, hence the extra metre for meshes
        // with several bones. On false, corners still holds older data and Pass must not run.
        if (!IsNear(centre, radius + (mesh.BoneCount > 1 ? 1 : 0), camera))
            return false;
        corners.Clear();
        AddCorners(view, mesh);
        return true;
    }

    /// <summary>
    /// A cheap test against the line to the first point alone; the added metre allows for the
    /// others. The clamp keeps out what lies well behind the camera or beyond him.
    /// </summary>
    private bool IsNear(Vector3 centre, float radius, Camera camera)
    {
        if (points.Count == 0)
            return false;
        var (eye, way) = (camera.Transform.Position, points[0] - camera.Transform.Position);
        var share = Math.Clamp(Vector3.Dot(centre - eye, way) / way.LengthSquared(), 0, 1);
        return Vector3.Distance(eye + way * share, centre) < radius + 1;
    }

    private void Pass(ManyView many, Mesh mesh, Camera camera)
    {
        if (mesh.Sway > 0)
            return;
        foreach (ref readonly var one in many.Instances)
        {
            // The sphere sits at the instance's origin, so the mesh centre's offset is added to
            // its radius.
            if (one.Effects.W >= 0.5f || !IsNear(new(one.Row0.W, one.Row1.W, one.Row2.W), mesh.Radius * one.Row1.AsVector3().Length() + mesh.Centre.Length(), camera))
                continue;
            corners.Clear();
            for (var i = 0; i < mesh.VertexCount; i++)
            {
                var corner = new Vector4(mesh.Vertices[i].Position, 1);
                corners.Add(new(Vector4.Dot(one.Row0, corner), Vector4.Dot(one.Row1, corner), Vector4.Dot(one.Row2, corner)));
            }
            Pass(mesh, camera, true);
        }
    }

    private void Pass(Mesh mesh, Camera camera, bool turnsToGlass)
    {
        var eye = camera.Transform.Position;
        for (var i = 0; i < points.Count; i++)
        {
            var way = points[i] - eye;
            var length = way.Length();
            // A point at Glass is still tested, since a later solid triangle can raise it to 1.
            // Several panes don't add up.
            for (var at = 0; at + 2 < mesh.IndexCount && hidden[i] < 1; at += 3)
            {
                // Share is a fraction of the way: for a point 10 metres off, a hit at 0.99 counts
                // (9.9 < 9.95), one at 0.997 doesn't.
                if (Meet(eye, way, corners[mesh.Indices[at]], corners[mesh.Indices[at + 1]], corners[mesh.Indices[at + 2]]) is { } share && share * length < length - Beside)
                    hidden[i] = Math.Max(hidden[i], turnsToGlass && IsGlass(share * length, share, points[i], camera) ? Glass : 1);
            }
        }
    }

    private static bool IsGlass(float distance, float share, Vector3 point, Camera camera) =>
        distance < 0.8f * camera.GlassUpTo
        || camera.Foe.W > 0.5f && share < 0.9f && (!camera.ShowsFaces || Vector3.Distance(point, camera.Foe.AsVector3()) < 0.7f * camera.FreedAround);

    /// <summary>
    /// Möller–Trumbore test, for either side of the triangle. With him 10 metres away and the
    /// triangle crossed at 4, it returns 0.4; null means no hit strictly between the ends.
    /// </summary>
    private static float? Meet(Vector3 eye, Vector3 way, Vector3 a, Vector3 b, Vector3 c)
    {
        var (ab, ac) = (b - a, c - a);
        var across = Vector3.Cross(way, ac);
        var volume = Vector3.Dot(ab, across);
        if (MathF.Abs(volume) < 1e-9f)
            return null;
        var from = eye - a;
        var u = Vector3.Dot(from, across) / volume;
        if (u is < 0 or > 1)
            return null;
        var side = Vector3.Cross(from, ab);
        var v = Vector3.Dot(way, side) / volume;
        if (v < 0 || u + v > 1)
            return null;
        var share = Vector3.Dot(ac, side) / volume;
        return share is > 0 and < 1 ? share : null;
    }

    private static string Name(View view)
    {
        var name = view.GameObject.Name;
        // Parents are put in front until the name has 40 characters or more, so the last one added
        // may take it past that.
        for (var place = view.Transform.Parent; place is not null && name.Length < 40; place = place.Parent)
            name = $"{place.GameObject.Name}/{name}";
        return name;
    }
}
