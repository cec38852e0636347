using System.Numerics;

namespace Engine.Space;

// Who walks straight at a trunk, a post or a small stone means what lies behind, and goes around it.
public sealed partial class Mover
{
    private const float Slid = 0.8f; // of the way that is left: with so much he gets along by himself
    private const float FarthestAround = 2; // metres to the side, for the middle of the body
    private const int Looks = 4;
    private const float Behind = 0.8f; // so much farther there has to be room
    private const float StepBack = 0.2f;
    private const float Widest = 2.4f; // metres; whoever is led to what lies behind a wall would slip to and fro before its end
    private const float Beyond = 0.1f;

    private const float LongestAround = 3;
    private const float SameWay = 0.9f;
    private const float Sidelong = 0.35f; // nobody turns back who goes past it already

    // To which side he goes, and went a step ago: else he would go to and fro before it.
    private Vector3 around;
    private Vector3 lastAround;

    // Where that began, whereto, and how many metres ago.
    private Vector3 stoppedAt;
    private Vector3 stoppedAhead;
    private float goneAround;

    /// <summary>The way to the side that leads past something slim, as long as the one that it bars.</summary>
    private Vector3? FindWayAround(in Contact contact, Vector3 way, Vector3 along)
    {
        var length = way.Length();
        if (contact.Other is Mover || along.Length() > length * Slid && Vector3.Dot(along, lastAround) >= 0 || IsInVain(way / length))
            return null;
        GatherObstacles(FarthestAround + Behind, 0);
        var side = FindSide(contact, lastAround == Vector3.Zero ? way : lastAround);
        return TryPast(contact, side, way) ?? (Vector3.Dot(side, way) < length * Sidelong ? TryPast(contact, -side, way) : null);
    }

    /// <summary>Out of a nook, along one of its walls.</summary>
    private Vector3? FindWayOut(in Contact one, in Contact other, Vector3 way)
    {
        if (one.Other is Mover || other.Other is Mover || IsInVain(way.Normalized()))
            return null;
        GatherObstacles(FarthestAround + Behind, 0);
        return TryPast(other, FindSide(other, one.Normal), way) ?? TryPast(one, FindSide(one, other.Normal), way);
    }

    // What looked free may lead into the next nook, and from there back into this one.
    private bool IsInVain(Vector3 ahead)
    {
        var passed = capsule.Centre - stoppedAt;
        if (Vector3.Dot(ahead, stoppedAhead) < SameWay || MathF.Abs(Vector3.Dot(passed, ahead)) > Behind || passed.Length() > LongestAround)
            (stoppedAt, stoppedAhead, goneAround) = (capsule.Centre, ahead, 0);
        return goneAround > LongestAround;
    }

    private static Vector3 FindSide(in Contact contact, Vector3 towards)
    {
        var side = new Vector3(contact.Normal.Z, 0, -contact.Normal.X).Normalized();
        return Vector3.Dot(side, towards) < 0 ? -side : side;
    }

    private Vector3? TryPast(in Contact contact, Vector3 side, Vector3 way)
    {
        var length = way.Length();
        if (!LeadsPast(side, way / length) || !EndsBehind(contact, side))
            return null;
        goneAround += length;
        return (around = side) * length;
    }

    // The ground's own edges are short, and it is too large to be searched in every frame.
    private static bool EndsBehind(in Contact contact, Vector3 side)
    {
        var point = contact.Point - side * Widest;
        return contact.Other is TerrainCollider || Vector3.Distance(contact.Other.ClosestPoint(point), point) > Beyond;
    }

    private bool LeadsPast(Vector3 side, Vector3 ahead)
    {
        var body = capsule;
        Shift(ref body, ahead * -StepBack); // from what leans over him
        Shift(ref body, Vector3.UnitY * stepHeight); // over what he would climb
        obstacles.Sweep(body, side * FarthestAround, out var share, out _, out _);
        for (var look = 1; look <= Looks * share; look++)
        {
            var beside = body;
            beside.Centre += side * (FarthestAround * look / Looks);
            if (!obstacles.Sweep(beside, ahead * (Behind + StepBack), out _, out _, out _))
                return true;
        }
        return false;
    }

    private static void Shift(ref Shape body, Vector3 way)
    {
        obstacles.Sweep(body, way, out var share, out _, out _);
        body.Centre += way * share;
    }
}
