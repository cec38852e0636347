/*
 * Sorts the views a camera needs into solid batches, one or two for each mesh, and translucent
 * batches of one view each. Gather is the way in: it empties what the last picture left, drops
 * what is neither in sight nor throwing a shadow into it, and hands the rest to mesh buffers or to
 * the sorted list. AddBatch then writes each buffer's views into Instances, and a batch is no more
 * than a range in there. So batches hold only until the next Gather, and Instances may be uploaded
 * only after the last of them is written.
 */
using System.Numerics;
using Engine.Pictures;

namespace Desktop.Drawing;

/// <summary>What one picture shows, put together by mesh, so that equal things are drawn in one call.</summary>
internal sealed class Batches
{
    private const float LeastChange = 0.001f; // 0 would say that it doesn't change
    private const float LensRoom = 5.9f; // as far as world.vert leaves out leaves
    private const float LeastGlass = 0.1f; // metres
    private const float RoomAroundFighter = 1.9f; // as in world.frag
    private const float NeedlesUpTo = 20; // one still tells the twigs of a fir apart

    private readonly MeshBuffers meshes = new();
    /// <summary>
    /// Distance is squared, which is enough to put them in order.
    /// </summary>
    private readonly List<(View View, float Distance)> sorted = [];
    /// <summary>
    /// Bounds of what follows the ground, light pools left out. IsOnMark reads them, so the walk
    /// over all views must end before the first AddBatch.
    /// </summary>
    private readonly List<(Vector3 Centre, float Radius)> marks = [];

    public List<Batch> Solid { get; } = [];

    /// <summary>The farthest first.</summary>
    public List<Batch> Translucent { get; } = [];

    public InstanceTexture Instances { get; } = new();

    public Feet Feet { get; } = new();

    /// <summary>Takes in what a camera sees, and what throws shadows into its picture.</summary>
    public void Gather(Camera camera, Frustum seen, Frustum? shadowed)
    {
        meshes.Clear();
        Solid.Clear();
        Translucent.Clear();
        Instances.Clear(camera);
        Feet.Clear();
        sorted.Clear();
        marks.Clear();
        var eye = camera.Transform.Position;
        // The default one is never asked anything: both Clear and IsBeside are only reached with a
        // focus.
        var sightline = camera.Focus is null ? default : new Sightline(camera);
        foreach (var view in View.All)
        {
            if (view.IsForcedOff || (camera.LayerMask >> view.GameObject.Layer & 1) == 0)
                continue;
            view.Prepare(camera);
            if (view.Mesh is not { IndexCount: > 0 } mesh)
                continue;
            FindBounds(view, mesh, out var centre, out var radius);
            // Measured to the near side of the sphere, and 0 sets no limit. With Visible 50 and a
            // radius of 5, a thing goes once its centre is more than 55 away, or more than 30 if
            // Coarseness is 2.
            if (view.Visible > 0 && (Vector3.Distance(eye, centre) - radius) * camera.Coarseness > view.Visible || camera.IsBeyondLayer(view.GameObject.Layer, centre, radius))
                continue;
            var isInSight = seen.Meets(centre, radius);
            // Without a shadow frustum the comparison with true fails, so nothing throws a shadow.
            var throwsShadow = CastsShadow(view) && shadowed?.Meets(centre, radius) == true;
            if (!isInSight && !throwsShadow)
                continue;
            if (camera.Focus is not null)
                sightline.Clear(view, mesh);
            view.MarkSeen();
            Feet.Add(view, mesh, eye);
            // These never reach the mesh buffers: their order counts for more than drawing equal
            // things together, and their batches name no casters.
            if (view.IsTranslucent || view.FollowsGround)
            {
                sorted.Add((view, Vector3.DistanceSquared(eye, centre)));
                if (view.FollowsGround && view is not LightPool)
                    marks.Add((centre, radius));
                continue;
            }
            if (isInSight && view is { FormerMesh: { } former, Change: var change })
            {
                // One of them is always whole: first the new one comes, then the former one goes.
                var turn = change * 2 - 1;
                // At a change of 0.25 the turn is -0.5: the former mesh gets 0.001 and the new one
                // -0.5. At 0.75 the former gets 0.5 and the new one -0.001. Neither may be 0, or
                // AddBatch would take it for a view at rest.
                meshes.Use(former).Views.Add(new(view, true, false) { Change = Math.Max(turn, LeastChange) });
                meshes.Use(mesh).Views.Add(new(view, true, false) { Change = Math.Min(turn, -LeastChange) });
                // The shadow is an entry of its own with no change, so it stays among the casters
                // and isn't thrown twice.
                if (throwsShadow)
                    meshes.Use(view.ShadowMesh!).Views.Add(new(view, false, true));
                continue;
            }
            // If another mesh throws the shadow, the view goes into two buffers: here it is only
            // painted, there it only casts.
            var castsItself = view.ShadowMesh == mesh;
            if (isInSight || castsItself)
                meshes.Use(mesh).Views.Add(new(view, isInSight, throwsShadow && castsItself));
            if (throwsShadow && !castsItself)
                meshes.Use(view.ShadowMesh!).Views.Add(new(view, false, true));
        }
        foreach (var buffer in meshes.InUse)
            AddBatch(buffer, camera, sightline);
        // What is nearer must be blended over what is farther.
        sorted.Sort(static (a, b) => b.Distance.CompareTo(a.Distance));
        foreach (var (view, _) in sorted)
        {
            var mesh = view.Mesh!;
            var first = Instances.Count;
            Instances.Add(view, mesh);
            var size = InstanceTexture.SizeOf(mesh.BoneCount);
            // One view may add several instances, so they are counted by how far Instances has
            // grown: 12 entries more at a size of 4 make 3.
            Translucent.Add(new Batch(meshes.Find(mesh), first, size, (Instances.Count - first) / size, 0, 0, KindOf(view)) { Pictured = view });
        }
        Instances.Upload();
        camera.MarkDrawn();
    }

    /// <summary>
    /// The first match wins, so water that has a texture is still Water.
    /// </summary>
    private static BatchKind KindOf(View view) => view switch
    {
        WaterView => BatchKind.Water,
        WhirlView => BatchKind.Whirl,
        FireWallView => BatchKind.Fire,
        { FollowsGround: true } => BatchKind.Mark,
        { Texture: not null } => BatchKind.Pictured,
        _ => BatchKind.Thing,
    };

    // Both passes draw from one list.
    private void AddBatch(MeshBuffer buffer, Camera camera, in Sightline sightline)
    {
        var hasFocus = camera.Focus is not null;
        var first = Instances.Count;
        var size = InstanceTexture.SizeOf(buffer.BoneCount);
        // Sway or a single Scatter makes a plant of the whole buffer; ground and mountains are
        // told by the first view alone. There is always a first, as Gather adds a view whenever it
        // takes a buffer.
        var kind = buffer.BoneCount == 1 && (buffer.Sway > 0 || IsScattered(buffer)) ? BatchKind.Plant
            : buffer.Views[0].View is GroundView ? BatchKind.Ground
            : buffer.Views[0].View is MountainView ? BatchKind.Mountains
            : BatchKind.Thing;
        if (kind != BatchKind.Plant)
        {
            // One view decides for all that share the draw call. Dissolving outranks Fading: it
            // replaces any kind, while Fading only replaces Thing.
            foreach (var (view, _, _) in buffer.Views)
            {
                if (view.Material.dissolve > 0)
                    kind = BatchKind.Dissolving;
                else if (hasFocus && kind == BatchKind.Thing && (view.Absence is > 0 and < 1 || IsGlass(view, camera)))
                    kind = BatchKind.Fading;
            }
        }
        // The order of these three calls is what Batch promises. With 2 unseen casters, 3 painted
        // ones and 5 that cast nothing, unseen is 2, casters 5 and the count 10: shadows take the
        // first 5, the picture skips the first 2. Views that neither cast nor are painted fall
        // out.
        Add(throwsShadow: true, isPainted: false);
        var unseen = (Instances.Count - first) / size;
        Add(throwsShadow: true, isPainted: true);
        var casters = (Instances.Count - first) / size;
        Add(throwsShadow: false, isPainted: true);
        // Added even with a count of 0, as when all of its views are changing.
        Solid.Add(new Batch(buffer, first, size, (Instances.Count - first) / size, casters, unseen, kind) { IsBeside = hasFocus && kind == BatchKind.Plant && IsBeside(buffer, camera, sightline), IsOnMark = buffer.BoneCount > 1 && IsOnMark(buffer, camera.Transform.Position) });
        AddChanging(buffer, size, kind);

        void Add(bool throwsShadow, bool isPainted)
        {
            foreach (var shown in buffer.Views)
            {
                if (shown.Change == 0 && shown.ThrowsShadow == throwsShadow && IsPainted(shown) == isPainted)
                    Instances.Add(shown.View, shown.View.Mesh!);
            }
        }

        // Reads the kind, so it must not be called before the loop above has settled it. Plants
        // are painted even when wholly absent.
        bool IsPainted(Shown shown) => shown.IsInSight && !(hasFocus && kind != BatchKind.Plant && shown.View.Absence >= 1);
    }

    /// <summary>
    /// Views between two forms need a range of their own, as each carries its change along. They
    /// cast nothing here, since Gather has entered their shadows separately.
    /// </summary>
    private void AddChanging(MeshBuffer buffer, int size, BatchKind kind)
    {
        var first = Instances.Count;
        foreach (var shown in buffer.Views)
        {
            if (shown.Change != 0)
                Instances.Add(shown.View, shown.View.Mesh!, shown.Change);
        }
        if (Instances.Count > first)
            Solid.Add(new Batch(buffer, first, size, (Instances.Count - first) / size, 0, 0, kind) { IsBeside = true });
    }

    // The camera keeps outside of a house, but its eaves and corners may still reach up to the lens; and it looks over a fence.
    private static bool IsGlass(View view, Camera camera)
    {
        if (camera.GlassUpTo < LeastGlass || view.Mesh is not { BoneCount: <= 1 } mesh)
            return false;
        FindBounds(view, mesh, out var centre, out var radius);
        var eye = camera.Transform.Position;
        // Either it reaches the lens, or, while there is a foe, it stands before one of the two
        // fighters. The focus must be set, which AddBatch sees to.
        return Vector3.Distance(eye, centre) < radius + camera.GlassUpTo
            || camera.Foe.W > 0 && (IsBefore(camera.Focus!.Value) || IsBefore(camera.Foe.AsVector3()));

        bool IsBefore(Vector3 fighter)
        {
            var way = fighter - eye;
            // The place on the line from eye to fighter that is nearest to the centre, held
            // between both ends. If the fighter is 10 m off and the thing 4 m along and 3 m aside,
            // the share is 0.4 and the distance 3, so a radius above 1.1 is in the way. The 0.01
            // keeps it from dividing by zero.
            var share = Math.Clamp(Vector3.Dot(centre - eye, way) / Math.Max(way.LengthSquared(), 0.01f), 0, 1);
            return Vector3.Distance(centre, eye + way * share) < radius + RoomAroundFighter;
        }
    }

    // Also before it, as warnings show through.
    private bool IsOnMark(MeshBuffer buffer, Vector3 eye)
    {
        foreach (var (view, _, _) in buffer.Views)
        {
            FindBounds(view, view.Mesh!, out var centre, out var radius);
            foreach (var mark in marks)
            {
                var way = mark.Centre - eye;
                var share = Math.Clamp(Vector3.Dot(centre - eye, way) / Math.Max(way.LengthSquared(), 0.01f), 0, 1);
                if (Vector3.Distance(centre, eye + way * share) < radius + mark.Radius)
                    return true;
            }
        }
        return false;
    }

    // Also far beyond the focus, if somebody fights there.
    private static bool IsBeside(MeshBuffer buffer, Camera camera, in Sightline sightline)
    {
        // With the focus 10 m away this is 14 m; needles keep it at 20 until the focus is more
        // than 15 m away.
        var reach = Math.Max(buffer.HasNeedles ? NeedlesUpTo : LensRoom, 2 + Vector3.Distance(camera.Transform.Position, camera.Focus!.Value) * 1.2f);
        foreach (var (view, _, _) in buffer.Views)
        {
            // Only a ManyView has bounds of its own to test; anything else counts as beside at
            // once.
            if (view is not ManyView many || Vector3.Distance(camera.Transform.Position, many.Centre) < many.Radius + reach || sightline.MayBeHiddenBy(many.Centre, many.Radius))
                return true;
        }
        return false;
    }

    private static bool IsScattered(MeshBuffer buffer)
    {
        foreach (var (view, _, _) in buffer.Views)
        {
            if (view is Scatter)
                return true;
        }
        return false;
    }

    // Somebody who isn't seen leaves no shadow either: it would seem to be that of whatever stands there.
    private static bool CastsShadow(View view) => view.CastsShadow && view.Material.dissolve < 0.5f && !(view.Absence >= 1 && view.Mesh is { BoneCount: > 1 });

    /// <summary>
    /// Gives a sphere in world space. Meshes that are in the world already must not be transformed
    /// again.
    /// </summary>
    private static void FindBounds(View view, Mesh mesh, out Vector3 centre, out float radius)
    {
        if (view is ManyView many)
        {
            (centre, radius) = (many.Centre, many.Radius);
            return;
        }
        if (view.IsInWorld)
        {
            (centre, radius) = (mesh.Centre, mesh.Radius);
            return;
        }
        centre = view.Transform.ToWorld(mesh.Centre);
        // The longest axis counts, mirrored or not: a scale of (1, -3, 2) turns a radius of 2 into
        // 6.
        var scale = Vector3.Abs(view.Transform.Scale);
        radius = mesh.Radius * Math.Max(scale.X, Math.Max(scale.Y, scale.Z));
        if (mesh.BoneCount > 1)
        {
            // Worn things are where their wearer is, and limbs reach out. Hair is far from the hips, where bones begin.
            radius *= 1.6f;
            if (view is ModelView { Bones: [var hips, ..], Model: { } model })
            {
                // The sphere moves to the hips, so it grows by the way from there to the mesh's
                // centre. Hair with a radius of 0.2 that rests 0.7 above them gets 0.32 + 0.7 =
                // 1.02 at a scale of 1.
                centre = hips.Position;
                radius += Vector3.Distance(mesh.Centre, model.Skeleton.Rest[0]) * hips.Scale.Y;
            }
        }
    }
}
