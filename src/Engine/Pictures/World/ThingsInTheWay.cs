using System.Numerics;
using Engine.Space;

namespace Engine.Pictures;

/// <summary>
/// Which stiff things a camera leaves out: those before its focus or before who is fought, and those at the lens. Houses and other
/// large things stay, because the camera keeps before them, except where it has no room there. A post near the lens goes, too, unless
/// it stands at the edge of the picture.
/// </summary>
internal readonly struct ThingsInTheWay
{
    private const float Largest = 2.7f;
    private const float LargestSolid = 2.2f;
    private const float LargestBesidePassed = 4; // a wall's next piece goes, too
    private const float LargestOverhead = 4; // a parasol before the lens would be all one sees
    private const float Clearance = 0.25f;
    private const float Undecided = 0.3f; // more room for what has vanished, or it would come and go
    private const float LensRoom = 1.6f;
    private const float LensRoomOfTall = 2.6f; // one looks over what is lower than the lens, and it gives the picture a foreground
    private const float SlimRoom = 4;
    private const float SlimHalf = 0.75f;
    private const float SlimShare = 0.85f; // of its distance: so high, it parts the picture
    private const float MiddleOfPicture = 0.65f; // what stands at its sides gives it depth

    private const float LargestCutOff = 1.2f; // of a cart one sees what it is
    private const float Flat = 0.25f; // of its width: slabs and planks are ground
    private const float Upright = 2; // a post is one without its foot, too
    private const float Foot = 0.5f; // from its middle down
    private const float CutOffBefore = 0.7f; // of the way to who is looked at
    private const float Hearth = 0.6f; // metres behind them that are a fire, too

    private const float ToWaist = 0.35f; // below what the gaze goes to
    private const float Tall = 1.6f;
    private const float Step = 0.3f;

    private readonly Gaze gaze;
    private readonly Gaze toWaist;
    private readonly Gaze? toFoe;
    private readonly Vector3 feet;
    private readonly int layers;
    private readonly Transform? passed;
    private readonly float largest;
    private readonly Vector3 lowerEdge;

    public ThingsInTheWay(Camera camera, Gaze gaze)
    {
        this.gaze = gaze;
        toWaist = camera.Talk is null ? gaze with { End = gaze.End - new Vector3(0, ToWaist, 0) } : gaze; // a counter stays before who buys there
        feet = camera.Focus!.Value - new Vector3(0, Tall, 0);
        toFoe = camera.Foe.W > 0.5f ? gaze with { End = Vector3.Lerp(gaze.Eye, camera.Foe.AsVector3(), Sightline.BeforePerson) } : null;
        layers = camera.YieldingLayers;
        passed = camera.Passed.Exists() ? camera.Passed.Transform : null;
        largest = passed is null ? Largest : LargestBesidePassed;
        lowerEdge = camera.Transform.Up + camera.Transform.Forward * camera.HalfHeight;
    }

    /// <summary>The camera keeps before it, because so much would be missed. Trees are left out in their own way.</summary>
    public static bool IsWall(ModelView thing)
    {
        var scale = thing.Transform.Scale.Y;
        return thing.Mesh is { Sway: 0 } mesh && mesh.Radius * scale > LargestSolid && !IsSlim(mesh, scale) && thing.GameObject.Get<Collider>() is not null;
    }

    public static bool IsSlim(Mesh mesh, float scale) => Math.Max(mesh.HalfSize.X, mesh.HalfSize.Z) * scale < SlimHalf;

    /// <summary>Flames whose fire lies below the picture would only be their tips at its edge.</summary>
    public bool IsCutOff(Particles flames)
    {
        var from = flames.Transform.Position + (gaze.Way with { Y = 0 }).Normalized() * Hearth - gaze.Eye;
        return Vector3.Dot(from, gaze.Way) is > 0 and var ahead && ahead < CutOffBefore * gaze.Way.LengthSquared()
            && Vector3.Dot(from, lowerEdge) < (flames.Absence > 0 ? Undecided / 2 : 0);
    }

    public bool Has(ModelView thing, Mesh mesh)
    {
        var place = thing.Transform;
        if (passed is null ? IsWall(thing) : place.IsWithin(passed))
            return passed is not null;
        if (IsUnderfoot(place, mesh))
            return false;
        var more = thing.Absence > 0 ? Undecided : 0;
        return IsHiding(place, mesh, more)
            || IsCutOff(place, mesh, more)
            || gaze.IsWithin(place.Position, Largest) && (HasFlamesInTheWay(place, more) || IsSlim(mesh, place.Scale.Y) && HasArmInTheWay(place, more));
    }

    private bool IsHiding(Transform place, Mesh mesh, float more) =>
        IsCrossed(gaze, place, mesh, more) || IsCrossed(toWaist, place, mesh, more) || toFoe is { } other && IsCrossed(other, place, mesh, more) || IsAtLens(place, mesh, more);

    // Whoever stands on a crate would hang in the air.
    private bool IsUnderfoot(Transform place, Mesh mesh)
    {
        var at = place.ToLocal(feet) - mesh.Centre;
        return MathF.Abs(at.X) < mesh.HalfSize.X && MathF.Abs(at.Z) < mesh.HalfSize.Z && at.Y > 0 && at.Y < mesh.HalfSize.Y + Step / place.Scale.Y;
    }

    // A post with arms is one thing.
    private bool HasArmInTheWay(Transform post, float more)
    {
        foreach (var part in post.ChildList)
        {
            if ((layers >> part.GameObject.Layer & 1) != 0 && part.GameObject.Get<ModelView>() is { Mesh: { } arm } && IsHiding(part, arm, more))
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
                && (IsPassed(gaze, flames, more) || toFoe is { } other && IsPassed(other, flames, more)))
                return true;
        }
        return false;
    }

    private static bool IsPassed(Gaze gaze, Particles flames, float more)
    {
        var (way, from) = (gaze.Way, flames.Centre - gaze.Eye);
        var share = Vector3.Dot(from, way) / way.LengthSquared();
        return share is > 0 and < 1 && Vector3.Distance(from, way * share) < flames.Radius / 2 + more;
    }

    private bool IsAtLens(Transform place, Mesh mesh, float more)
    {
        var scale = place.Scale.Y;
        if (IsSlim(mesh, scale) && gaze.HasBefore(place.ToWorld(mesh.Centre), Math.Min(SlimRoom, mesh.HalfSize.Y * scale * 2 / SlimShare), MiddleOfPicture))
            return true;
        if (mesh.Radius * scale > LargestOf(place, mesh, gaze))
            return false;
        var from = place.ToLocal(gaze.Eye) - mesh.Centre;
        var room = from.Y < mesh.HalfSize.Y ? LensRoomOfTall : LensRoom;
        return Vector3.Max(Vector3.Abs(from) - mesh.HalfSize, Vector3.Zero).Length() * scale < room + more;
    }

    // With its foot below the picture it would be a ball at the edge that nobody can read.
    private bool IsCutOff(Transform place, Mesh mesh, float more)
    {
        var scale = place.Scale.Y;
        if (mesh.Radius * scale > LargestCutOff || mesh.HalfSize.Y / Math.Max(mesh.HalfSize.X, mesh.HalfSize.Z) is < Flat or > Upright)
            return false;
        var from = place.ToWorld(mesh.Centre - new Vector3(0, Foot * mesh.HalfSize.Y, 0)) - gaze.Eye;
        return Vector3.Dot(from, gaze.Way) is > 0 and var ahead && ahead < CutOffBefore * gaze.Way.LengthSquared() && Vector3.Dot(from, lowerEdge) < more / 2;
    }

    // What hangs higher than the head of whoever is looked at holds up nothing, and may be larger.
    private float LargestOf(Transform place, Mesh mesh, Gaze gaze) =>
        place.ToWorld(mesh.Centre).Y - mesh.HalfSize.Y * place.Scale.Y > gaze.End.Y ? LargestOverhead : largest;

    private bool IsCrossed(Gaze gaze, Transform place, Mesh mesh, float more)
    {
        var scale = place.Scale.Y;
        return (mesh.Radius * scale <= LargestOf(place, mesh, gaze) || IsSlim(mesh, scale))
            && gaze.IsWithin(place.Position, largest * 2)
            && gaze.Crosses(place, mesh.Centre, mesh.HalfSize + new Vector3(Clearance + more, 0, Clearance + more) / scale);
    }
}
