using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// Which trees and boulders a camera leaves out: those before its focus or before who is fought, and those right beside the lens.
/// They go as a whole, because they are hollow, and take their time. Beyond the focus they only thin out: an arrow would meet what
/// nobody sees. Single boughs are the shader's, and <see cref="SmallPlantsInTheWay"/> shrink.
/// </summary>
internal readonly struct PlantsInTheWay(Camera camera)
{
    public const float FadingSeconds = 0.25f;

    private const float AtLens = 2.4f; // a trunk fills half the picture there
    private const int HasteAtLens = 4;
    private const float Smallest = 1.2f; // what is smaller shrinks
    private const float BesideLens = 2.1f;
    private const float MostBesideLens = 1.7f; // more, for what is large
    private const float MostPerRoom = 0.4f; // or more, if who is looked at is far away: a tree without its near leaves would be a spike
    private const float WidthPerReach = 0.3f;
    private const float MostWidth = 1; // of a trunk and who stands behind it
    private const float NearerWidth = 0.7f; // more, the nearer it is to the lens: it hides more there
    private const float BesideShown = 0.95f; // of the way
    private const float Undecided = 0.4f; // or it would come and go with each step
    private const float Thin = 0.5f; // with less left one wouldn't see what stops the arrow; of four samples two, or it would be dotted
    private const float BelowLens = 0.6f;
    private const float ToFeet = 1.3f;
    private const float Tall = 1.6f;
    private const float Flat = 0.8f; // of a rock's reach: how far out one can stand on it
    private const float Step = 0.3f;
    private const float Slab = 0.3f; // of its reach: what is lower is ground
    private const float CutOffBefore = 0.7f; // of the way to who is looked at
    private const float Within = 0.55f; // metres; a stem with a body of its own keeps him farther away

    private readonly Vector3 lowerEdge = camera.Transform.Up + camera.Transform.Forward * camera.HalfHeight;
    private readonly Vector3 eye = camera.Transform.Position;
    private readonly Vector3? focus = camera.Focus;

    /// <summary>Where the rock stands before which the camera has no room.</summary>
    public Vector3? Passed { get; } = camera.Passed.Exists() ? camera.Passed.Transform.Position : null;

    public bool Has(Vector3 root, float reach) => FindAbsence(root, reach) > 0;

    /// <summary>How much of it is left out.</summary>
    public float FindAbsence(Vector3 root, float reach, bool isLeftOut = false)
    {
        if (reach < Smallest || focus is not { } shown)
            return 0;
        var more = isLeftOut ? Undecided : 0;
        var distance = Distance(root, eye);
        if (distance < BesideLens + Math.Min(reach * 0.7f, Math.Max(MostBesideLens, Distance(shown, eye) * MostPerRoom)) + more || IsBefore(shown, root, reach, more))
            return 1;
        return IsBeforeFighters(root, reach, more) ? distance > Distance(shown, eye) ? Thin : 1 : 0;
    }

    /// <summary>Whether who is looked at or a fighter stands in it, as in a young tree that stops nobody.</summary>
    public bool IsAround(Vector3 root, bool isLeftOut)
    {
        var within = Within + (isLeftOut ? Undecided / 2 : 0);
        if (focus is { } shown && Distance(root, shown) < within)
            return true;
        foreach (var other in camera.Shown)
        {
            if (other.W > 0.5f && Distance(root, other.AsVector3()) < within)
                return true;
        }
        return false;
    }

    /// <summary>Whether it is so low that one sees the feet of who is looked at over it, like a log on the ground.</summary>
    public bool LooksOver(Vector3 top, bool isLeftOut)
    {
        if (focus is not { } shown)
            return true;
        var way = new Vector2(shown.X - eye.X, shown.Z - eye.Z);
        var share = Vector2.Dot(new Vector2(top.X - eye.X, top.Z - eye.Z), way) / Math.Max(way.LengthSquared(), 0.01f);
        return top.Y + (isLeftOut ? Undecided / 2 : 0) < float.Lerp(eye.Y - BelowLens, shown.Y - ToFeet, Math.Clamp(share, 0, 1));
    }

    /// <summary>Whether the middle of its foot lies below the picture: of a rock one would see a black lump there.</summary>
    public bool IsCutOff(Vector3 root, float reach, Vector3 top, bool isLeftOut)
    {
        if (reach < Smallest || top.Y - root.Y < reach * Slab || focus is not { } shown)
            return false;
        var (way, from) = (shown - eye, root - eye);
        return Vector3.Dot(from, way) is > 0 and var ahead && ahead < CutOffBefore * way.LengthSquared()
            && Vector3.Dot(from, lowerEdge) < (isLeftOut ? Undecided / 2 : 0);
    }

    /// <summary>Whether who is looked at stands on that rock.</summary>
    public bool IsUnderfoot(Vector3 root, float reach, Vector3 top) =>
        focus is { } shown
        && Distance(root, shown) < reach * Flat
        && shown.Y - Tall is var feet
        && feet > (root.Y + top.Y) / 2
        && feet < top.Y + Step;

    /// <summary>What share of it vanishes or comes back in this frame. What stands at the lens goes faster.</summary>
    public float FindStep(Vector3 root, bool isInTheWay) =>
        camera.SincePicture / FadingSeconds * (isInTheWay && Distance(root, eye) < AtLens ? HasteAtLens : 1);

    /// <summary>Whether something within this ball may be in the way.</summary>
    public bool IsNear(Vector3 centre, float radius)
    {
        if (focus is not { } shown)
            return false;
        var room = radius + BesideLens + Math.Max(MostBesideLens, Distance(shown, eye) * MostPerRoom) + Undecided;
        if (IsBesideWay(shown, centre, room))
            return true;
        foreach (var other in camera.Shown)
        {
            if (other.W > 0 && IsBesideWay(other.AsVector3(), centre, room))
                return true;
        }
        return false;
    }

    private bool IsBeforeFighters(Vector3 root, float reach, float more)
    {
        foreach (var other in camera.Shown)
        {
            if (other.W > 0.5f && IsBefore(other.AsVector3(), root, reach, more))
                return true;
        }
        return false;
    }

    private bool IsBesideWay(Vector3 shown, Vector3 place, float room)
    {
        var way = new Vector2(shown.X - eye.X, shown.Z - eye.Z);
        var share = Vector2.Dot(new Vector2(place.X - eye.X, place.Z - eye.Z), way) / Math.Max(way.LengthSquared(), 0.01f);
        return Distance(place, eye + (shown - eye) * Math.Clamp(share, 0, 1)) < room;
    }

    private bool IsBefore(Vector3 shown, Vector3 root, float reach, float more)
    {
        var way = new Vector2(shown.X - eye.X, shown.Z - eye.Z);
        var share = Vector2.Dot(new Vector2(root.X - eye.X, root.Z - eye.Z), way) / Math.Max(way.LengthSquared(), 0.01f);
        var width = Math.Min(reach * WidthPerReach, MostWidth) + NearerWidth * (1 - share) + more;
        return share > 0 && share < BesideShown && Distance(root, eye + (shown - eye) * share) < width;
    }

    private static float Distance(Vector3 a, Vector3 b) => new Vector2(a.X - b.X, a.Z - b.Z).Length();
}
