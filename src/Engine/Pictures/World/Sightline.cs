using System.Numerics;
using Engine.Space;

namespace Engine.Pictures;

/// <summary>
/// The way from a camera to what it has in focus. Whatever stands there goes as a whole, never in part: things are hollow.
/// Houses and other large things stay, because the camera keeps before them, except where it has no room there. Of people
/// and animals only those vanish who stand before the lens. Whoever is near the focus may be fighting with it, so all of him
/// turns thin if he hides it. While two talk, nobody else stands between them and the lens (<see cref="TalkView"/>). A post near the lens goes, too, unless it stands at the edge of the picture. What hangs on a
/// thing goes with it.
/// </summary>
public readonly struct Sightline
{
    private const float Largest = 2.7f;
    private const float LargestSolid = 2.2f;
    private const float LargestBesidePassed = 4;
    private const float Clearance = 0.25f;
    private const float Undecided = 0.3f; // more room for what has vanished, or it would come and go
    private const float LensShare = 0.6f; // of the way to the focus
    private const float BesideLens = 0.35f;
    private const float BelowLens = 0.8f;
    private const float PersonalRoom = 2.7f; // nearer, somebody fills the picture
    private const float RoomPerHeight = 1.5f;
    private const float BystanderRoom = 4.2f;
    private const float LensRoom = 1.6f;
    private const float LargestGlare = 0.5f; // rings on the ground are wider
    private const float GlareRoom = 1.2f;
    private const float GlareRoomPerSize = 4;
    private const float Knee = 0.7f;
    private const float SlimRoom = 4;
    private const float SlimHalf = 0.75f;
    private const float SlimShare = 0.85f; // of its distance: so high, it parts the picture
    private const float MiddleOfPicture = 0.65f; // what stands at its sides gives it depth
    private const float MostOfPicture = 0.8f; // but half a sheep doesn't
    private const float Sheer = 0.49f; // every second pixel, and what hangs on him stays
    private const float BesideFocus = 0.45f; // metres: the focus itself, and what it rides on; others have no room there
    private const float Trunk = 0.7f; // of a body's width, without arms and weapons
    private const float ToChest = 0.2f;
    private const float ToHips = 0.7f;
    private const float FarthestHeld = 16; // from the lens; what holds it is nearer

    private readonly PlantsInTheWay plants;
    private readonly int layers;
    private readonly int bystanders;
    private readonly Vector3 eye;
    private readonly Vector3 end;
    private readonly Vector2 focus; // from above
    private readonly Vector3? foe;
    private readonly TalkView? talk;
    private readonly Transform? passed;
    private readonly float largest;

    public Sightline(Camera camera)
    {
        if (camera.Focus is not { } seen)
            return;
        plants = new(camera);
        (layers, bystanders) = (camera.YieldingLayers, camera.BystanderLayers);
        passed = camera.Passed.Exists() ? camera.Passed.Transform : null;
        largest = passed is null ? Largest : LargestBesidePassed; // a wall's next piece goes, too
        eye = camera.Transform.Position;
        foe = camera.Foe.W > 0.5f ? Vector3.Lerp(eye, camera.Foe.AsVector3(), 0.93f) : null;
        talk = camera.Talk is { } pair ? new(eye, pair.One, pair.Other) : null;
        focus = new Vector2(seen.X, seen.Z);
        end = Vector3.Lerp(eye, seen - new Vector3(0, 0.3f, 0), 0.93f); // what touches a person doesn't hide him
    }

    /// <summary>The camera keeps before it, because so much would be missed. Trees are left out in their own way.</summary>
    public static bool IsWall(ModelView thing)
    {
        var scale = thing.Transform.Scale.Y;
        return thing.Mesh is { Sway: 0 } mesh && mesh.Radius * scale > LargestSolid && !IsSlim(mesh, scale) && thing.GameObject.Get<Collider>() is not null;
    }

    /// <summary>Lets it vanish or come back, by as much as the time of one frame allows.</summary>
    public void Clear(View view, Mesh mesh)
    {
        if (view is Scatter field)
        {
            field.Clear(plants);
            return;
        }
        var isPlant = mesh is { BoneCount: <= 1, Sway: > 0 };
        if (layers != 0 && mesh.BoneCount <= 1 && FindHolder(view, eye) is { Bones.Length: <= 1, IsSeen: true, Mesh: { } post } holder && IsSlim(post, holder.Transform.Scale.Y))
        {
            view.Absence = holder.Absence; // half a signpost would be a riddle
            return;
        }
        if (view is not ModelView shown || layers == 0 && !isPlant)
        {
            // Another camera may have left it out.
            view.Absence = layers != 0 && HasLostHold(view, eye) ? 1 : 0;
            return;
        }
        var yields = (layers >> view.GameObject.Layer & 1) != 0 && mesh.BoneCount <= 1 && talk?.IsPartOfThem(view.Transform) != true;
        var wanted = isPlant ? plants.FindAbsence(view.Transform.Position, mesh.Radius * view.Transform.Scale.Y, view.Absence > 0)
            : IsNear(view) && FindBody(view, mesh) is { } body ? FindAbsence(body)
            : yields && IsInTheWay(shown, mesh) ? 1
            : 0;
        if (wanted == 0 && mesh.BoneCount <= 1 && FindHolder(view, eye) is { Bones.Length: <= 1, Absence: >= 0.5f, IsSeen: true })
            wanted = 1;
        if (wanted == 0 && !view.CastsShadow && IsGlareAtLens(view, mesh))
            wanted = 1;
        if (wanted == view.Absence)
            return;
        var step = view.IsSeen ? plants.FindStep(view.Transform.Position, isPlant && view.Absence < wanted) : 1;
        view.Absence = view.Absence < wanted ? Math.Min(wanted, view.Absence + step) : Math.Max(wanted, view.Absence - step);
    }

    /// <summary>Whether a thing that stands there isn't drawn, because the focus would be hidden. Nobody means what he doesn't see.</summary>
    public static bool IsLeftOut(ModelView thing, Camera camera)
    {
        if (thing.Mesh is not { Sway: > 0 } mesh)
            return thing.Absence >= 0.5f;
        return new PlantsInTheWay(camera).Has(thing.Transform.Position, mesh.Radius * thing.Transform.Scale.Y);
    }

    /// <summary>The same for what grows on the ground, or lies there since ever.</summary>
    public static bool IsLeftOut(PlantedThing thing, Camera camera) =>
        new PlantsInTheWay(camera).Has(thing.Transform.Position, thing.Reach);

    /// <summary>What it hangs on or burns in is left out at the moment.</summary>
    public static bool HasLostHold(View view, Vector3 eye) => FindHolder(view, eye) is { Absence: >= 0.5f, IsSeen: true };

    private static ModelView? FindHolder(View view, Vector3 eye)
    {
        if (Vector3.DistanceSquared(view.Transform.Position, eye) > FarthestHeld * FarthestHeld)
            return null;
        for (var place = view.Transform.Parent; place is not null; place = place.Parent)
        {
            if (place.GameObject.Get<ModelView>() is { } found)
                return found;
        }
        return null;
    }

    private static float FindLens(Vector3 way) => new Vector2(way.X, way.Z).Length() * LensShare;

    private bool IsNear(View view)
    {
        var reach = Vector3.Distance(eye, end) + Largest;
        return Vector3.DistanceSquared(view.Transform.Position, eye) < reach * reach;
    }

    private bool IsInTheWay(ModelView thing, Mesh mesh)
    {
        var place = thing.Transform;
        if (passed is null ? IsWall(thing) : place.IsWithin(passed))
            return passed is not null;
        var more = thing.Absence > 0 ? Undecided : 0;
        return IsCrossedBy(place, mesh, end, more) || foe is { } other && IsCrossedBy(place, mesh, other, more) || IsAtLens(place, mesh, more)
            || IsNear(thing) && (HasFlamesInTheWay(place, more) || IsSlim(mesh, place.Scale.Y) && HasArmInTheWay(place, more));
    }

    // A post with arms is one thing.
    private bool HasArmInTheWay(Transform post, float more)
    {
        foreach (var part in post.ChildList)
        {
            if ((layers >> part.GameObject.Layer & 1) != 0 && part.GameObject.Get<ModelView>() is { Mesh: { } arm }
                && (IsCrossedBy(part, arm, end, more) || foe is { } other && IsCrossedBy(part, arm, other, more) || IsAtLens(part, arm, more)))
                return true;
        }
        return false;
    }

    // They hide more than the bowl in which they burn.
    private bool HasFlamesInTheWay(Transform thing, float more)
    {
        foreach (var part in thing.ChildList)
        {
            if (part.GameObject.GetInChildren<Particles>() is { Count: > 0 } flames
                && (IsPassed(flames, end, more) || foe is { } other && IsPassed(flames, other, more)))
                return true;
        }
        return false;
    }

    private bool IsPassed(Particles flames, Vector3 to, float more)
    {
        var (way, from) = (to - eye, flames.Centre - eye);
        var share = Vector3.Dot(from, way) / way.LengthSquared();
        return share is > 0 and < 1 && Vector3.Distance(from, way * share) < flames.Radius / 2 + more;
    }

    private float FindAbsence(ModelView body)
    {
        if (talk is { } view)
        {
            Measure(body, out var centre, out var half);
            return !view.Has(body.Transform) && (IsBeforeLens(body) || view.IsCrossedBy(body.Transform, centre, half, body.Absence > 0)) ? 1 : 0;
        }
        return IsBeforeLens(body) ? 1 : !IsHiding(body) ? 0 : IsBystander(body) ? 1 : Sheer;
    }

    private bool IsBystander(ModelView body) => (bystanders >> body.GameObject.Layer & 1) != 0;

    // From chest to hips; over a wolf one sees enough.
    private bool IsHiding(ModelView body)
    {
        var place = body.Transform;
        if (Vector2.Distance(new(place.Position.X, place.Position.Z), focus) < BesideFocus)
            return false;
        Measure(body, out var centre, out var half);
        half *= body.Absence > 0 ? Vector3.One : new Vector3(Trunk, 1, Trunk); // whoever walks along doesn't come and go
        return IsCrossedBy(place, centre, half, end - new Vector3(0, ToChest, 0))
            && IsCrossedBy(place, centre, half, end - new Vector3(0, ToHips, 0));
    }

    private bool IsBeforeLens(ModelView body)
    {
        var way = end - eye;
        if (FindLens(way) < 0.1f)
            return false;
        Measure(body, out var centre, out var half);
        var from = body.Transform.ToWorld(centre) - eye;
        half *= body.Transform.Scale.Y;
        if (IsBystander(body) && IsInPicture(from, BystanderRoom, MostOfPicture))
            return true;
        var more = body.Absence > Sheer ? Undecided : 0;
        var room = more + (FindLens(way) > PersonalRoom ? PersonalRoom + Math.Max(0, half.Y - 1) * RoomPerHeight : FindLens(way));
        if (new Vector2(from.X, from.Z).LengthSquared() < room * room)
            return true;
        var (width, share) = (FindWidth(body, half, way) + BesideLens + more, (from.X * way.X + from.Z * way.Z) / (way.X * way.X + way.Z * way.Z));
        var aside = new Vector2(from.X - way.X * share, from.Z - way.Z * share);
        return share > -0.1f && share < LensShare && aside.LengthSquared() < width * width && from.Y + half.Y > way.Y * share - BelowLens;
    }

    // Whoever is dressed has hardly any mesh of his own.
    private static void Measure(ModelView body, out Vector3 centre, out Vector3 half)
    {
        var (mesh, bones) = (body.Mesh!, body.Model!.Skeleton);
        var least = Vector3.Min(mesh.Centre - mesh.HalfSize, bones.Least);
        var most = Vector3.Max(mesh.Centre + mesh.HalfSize, bones.Most);
        (centre, half) = ((least + most) / 2, (most - least) / 2);
    }

    // People are as wide as their arms only while nothing animates them; beasts are long.
    private static float FindWidth(ModelView body, Vector3 half, Vector3 way)
    {
        var ahead = body.Transform.Forward;
        var across = MathF.Abs(ahead.X * way.Z - ahead.Z * way.X) / new Vector2(way.X, way.Z).Length();
        return Math.Min(half.X, half.Z) + Math.Max(0, half.Z - half.X) * across;
    }

    // Clothes and what hangs on bones go with whoever wears them, but not the hearth before him: its flames would hover.
    private static ModelView? FindBody(View view, Mesh mesh)
    {
        ModelView? body = null;
        for (var place = view.Transform; place is not null; place = place.Parent)
        {
            if (place.GameObject.Get<ModelView>() is { Bones.Length: > 1, Mesh: not null } found)
                body = found;
        }
        return body is not null && IsAtFeet(view, mesh, body) ? null : body;
    }

    private static bool IsAtFeet(View view, Mesh mesh, ModelView body) =>
        view is ModelView { Bones: [var first, ..] } && !first.IsWithin(body.Bones[0])
        && view.Transform.ToWorld(mesh.Centre + new Vector3(0, mesh.HalfSize.Y, 0)).Y - body.Transform.Position.Y < Knee;

    // Stars round a head, sparks and rings of light: near the lens one would see nothing else.
    private bool IsGlareAtLens(View view, Mesh mesh)
    {
        var size = mesh.Radius * view.Transform.Scale.Y;
        return size < LargestGlare && Vector3.Distance(view.Transform.ToWorld(mesh.Centre), eye) < GlareRoom + size * GlareRoomPerSize;
    }

    private bool IsAtLens(Transform place, Mesh mesh, float more)
    {
        var scale = place.Scale.Y;
        if (IsSlim(mesh, scale) && IsInPicture(place.ToWorld(mesh.Centre) - eye, Math.Min(SlimRoom, mesh.HalfSize.Y * scale * 2 / SlimShare), MiddleOfPicture))
            return true;
        if (mesh.Radius * scale > largest)
            return false;
        var from = Vector3.Abs(place.ToLocal(eye) - mesh.Centre);
        return Vector3.Max(from - mesh.HalfSize, Vector3.Zero).Length() * scale < LensRoom + more;
    }

    private static bool IsSlim(Mesh mesh, float scale) => Math.Max(mesh.HalfSize.X, mesh.HalfSize.Z) * scale < SlimHalf;

    private bool IsInPicture(Vector3 from, float room, float reach)
    {
        var way = new Vector2(end.X - eye.X, end.Z - eye.Z);
        var length = way.Length();
        var ahead = (from.X * way.X + from.Z * way.Y) / length;
        return ahead > 0 && ahead < Math.Min(room, length * 0.8f) && MathF.Abs(from.X * way.Y - from.Z * way.X) / length < ahead * reach;
    }

    private bool IsCrossedBy(Transform place, Mesh mesh, Vector3 to, float more)
    {
        var scale = place.Scale.Y;
        if (mesh.Radius * scale > largest && !IsSlim(mesh, scale) || Vector3.Distance(eye, place.Position) > Vector3.Distance(eye, to) + largest * 2)
            return false;
        return IsCrossedBy(place, mesh.Centre, mesh.HalfSize + new Vector3(Clearance + more, 0, Clearance + more) / scale, to);
    }

    private bool IsCrossedBy(Transform place, Vector3 centre, Vector3 half, Vector3 to)
    {
        var from = place.ToLocal(eye) - centre;
        var way = place.ToLocal(to) - centre - from;
        var (enters, leaves) = (0f, 1f);
        for (var axis = 0; axis < 3; axis++)
        {
            if (MathF.Abs(way[axis]) < 1e-5f)
            {
                if (MathF.Abs(from[axis]) > half[axis])
                    return false;
                continue;
            }
            var (one, other) = ((-half[axis] - from[axis]) / way[axis], (half[axis] - from[axis]) / way[axis]);
            enters = Math.Max(enters, Math.Min(one, other));
            leaves = Math.Min(leaves, Math.Max(one, other));
        }
        return enters < leaves;
    }
}
