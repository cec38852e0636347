using System.Numerics;

namespace Engine.Space;

// Who walks straight at a trunk, a post or a small stone means what lies behind, and goes around it.
public sealed partial class Mover
{
    private const float Slid = 0.8f; // of the way that is left: with so much he gets along by himself
    private const float FarthestAround = 2; // metres to the side, for the middle of the body
    private const int Looks = 4;
    private const float Behind = 0.8f; // so much farther there has to be room
    private const float Widest = 2.4f; // metres; whoever is led to what lies behind a wall would slip to and fro before its end
    private const float Beyond = 0.1f;

    private const float Sidelong = 0.35f; // nobody turns back who goes past it already

    // To which side he goes, and went a step ago: else he would go to and fro before it.
    private Vector3 around;
    private Vector3 lastAround;

    /// <summary>The way to the side that leads past something slim, as long as the one that it bars.</summary>
    private Vector3? FindWayAround(in Contact contact, Vector3 way, Vector3 along)
    {
        var length = way.Length();
        if (contact.Other is Mover || along.Length() > length * Slid)
            return null;
        GatherObstacles(FarthestAround + Behind, 0);
        var side = new Vector3(contact.Normal.Z, 0, -contact.Normal.X).Normalized();
        if (Vector3.Dot(side, lastAround == Vector3.Zero ? way : lastAround) < 0)
            side = -side;
        if (LeadsPast(side, way / length) && EndsBehind(contact, side))
            return (around = side) * length;
        return Vector3.Dot(side, way) < length * Sidelong && LeadsPast(-side, way / length) && EndsBehind(contact, -side) ? (around = -side) * length : null;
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
        body.Centre.Y += stepHeight; // over what he would climb
        obstacles.Sweep(body, side * FarthestAround, out var share, out _, out _);
        for (var look = 1; look <= Looks * share; look++)
        {
            var beside = body;
            beside.Centre += side * (FarthestAround * look / Looks);
            if (!obstacles.Sweep(beside, ahead * Behind, out _, out _, out _))
                return true;
        }
        return false;
    }
}
