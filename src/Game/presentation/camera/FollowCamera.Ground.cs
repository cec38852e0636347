using Engine.Pictures;
using Engine.Space;

namespace Torvane;

// Above the ground and the water, and high enough to see the target's feet over a slope.
public partial class FollowCamera
{
    private const float DeepestWater = 5;
    private const float HighestSlope = 8;
    private const float RoomAboveWater = 0.4f; // from below one sees none

    private const float LookingUp = 10;
    private const float FarthestToFeet = 15; // from near one wants to see where it goes

    private const float Ankle = 0.15f; // above its feet
    private const float Grass = 0.4f;

    // Of the way to the camera. Nearer stands the grass around its feet.
    private const float FirstCrest = 0.2f;
    private const float CrestStep = 0.1f;

    private const float AroundFeet = 2.5f; // metres
    private const float MostFall = 16; // degrees

    private const float SteepestOverCrest = 0.65f; // some 33 degrees down to its head
    private const float RoomAboveSlope = 0.8f;

    /// <summary>How high above the ground the camera stays, unless it looks up. Grass right before it would be a forest.</summary>
    public float roomBelow;

    /// <summary>As a share of the picture's height: so far above its lower edge the target's feet stay. Below are the hotkeys.</summary>
    public float roomBelowFeet;

    /// <summary>So much more, while prompts stand above the hotkeys.</summary>
    protected float moreBelowFeet;

    private float overCrest;
    private Terrain? slope; // between the target and the camera

    // Unless the player looks up, or over a shoulder.
    private bool GoesOverGround => roomBelow > 0 && xRotation > -LookingUp && !isShoulderViewEnabled;

    private Vector3 StayAboveGround(Vector3 place)
    {
        var room = roomBelow * Math.Clamp((xRotation + LookingUp) / LookingUp, 0, 1);
        if (roomBelow <= 0 || (slope ?? (FindGround(place)?.Collider as TerrainCollider)?.Terrain) is not { } terrain)
            return place;
        var highest = Math.Max(terrain.HeightAt(place.X, place.Z), FindEdgeBefore(place, terrain));
        if (highest > place.Y - room)
            place.Y = Math.Min(highest, place.Y - room / 2) + room; // or the target would sink out of the picture
        place = StayAboveCrests(place, terrain);
        place.Y = Math.Max(place.Y, terrain.HeightAt(place.X, place.Z) + room / 2);
        return terrain.FindWater(place) is { } water ? place with { Y = Math.Max(place.Y, water + RoomAboveWater) } : place;
    }

    // Right behind a target with its back to a steep slope there is only the inside of that, where nothing is drawn.
    private Hit? FindGround(Vector3 place)
    {
        if (Physics.Raycast(place + Vector3.UnitY * roomBelow, -Vector3.UnitY, roomBelow + DeepestWater, out var ground, wallHitLayerMask, Triggers.Ignore))
            return ground;
        return Physics.Raycast(place + Vector3.UnitY * HighestSlope, -Vector3.UnitY, HighestSlope, out ground, wallHitLayerMask, Triggers.Ignore) ? ground : null;
    }

    // Metres from which it can look down on the target from above the ground. It gets less gently, or the target would be large and small
    // with each step down a bank.
    private float FindRoomOverSlope(Vector3 way, Terrain terrain)
    {
        var (level, before) = ((way with { Y = 0 }).Length(), -targetOffset.Y);
        for (var share = CrestStep; share < 1 + CrestStep / 2; share += CrestStep)
        {
            var missing = terrain.HeightAt(targetPosition.X + way.X * share, targetPosition.Z + way.Z * share) + RoomAboveSlope - targetPosition.Y - level * share * SteepestOverCrest;
            if (missing > 0)
                return way.Length() * (share - CrestStep * missing / (missing - before));
            before = missing;
        }
        return way.Length();
    }

    /// <summary>Degrees by which the ground around the target falls away from the camera. From as much higher, marks on it are as wide as elsewhere.</summary>
    protected float FindFall()
    {
        if (!Physics.Raycast(shown, -Vector3.UnitY, DeepestWater, out var ground, wallHitLayerMask, Triggers.Ignore) || ground.Collider is not TerrainCollider { Terrain: { } land })
            return 0;
        var (at, way) = (ground.Point, (CacheCameraTransform.Forward with { Y = 0 }).Normalized() * AroundFeet);
        var falls = land.HeightAt(at.X - way.X, at.Z - way.Z) - land.HeightAt(at.X + way.X, at.Z + way.Z);
        return Math.Clamp(float.RadiansToDegrees(MathF.Atan(falls / (2 * AroundFeet))), 0, MostFall);
    }

    private Quaternion LookAtFeet(Vector3 place, Quaternion view)
    {
        if (roomBelowFeet <= 0)
            return view;
        var feet = Vector3.Transform(shown - Vector3.UnitY * targetOffset.Y - place, Quaternion.Conjugate(view));
        var lowest = MathF.Atan((1 - 2 * (roomBelowFeet + moreBelowFeet)) * targetCamera.HalfHeight);
        var missing = float.RadiansToDegrees(MathF.Atan2(-feet.Y, feet.Z) - lowest);
        return view * Angles.FromEuler(Math.Clamp(missing, 0, FarthestToFeet) * Math.Clamp((xRotation + LookingUp) / LookingUp, 0, 1), 0, 0);
    }

    // A crest or a slope between them would hide the target up to its hips, and whom it fights altogether. Who looks up wants to.
    private Vector3 StayAboveCrests(Vector3 place, Terrain terrain)
    {
        var feet = targetPosition - Vector3.UnitY * (targetOffset.Y - Ankle);
        var way = place - feet;
        var wanted = FindRiseOverCrest(feet, place, terrain);
        if (targetCamera.Foe.W > 0)
            wanted = Math.Max(wanted, FindRiseOverCrest(targetCamera.Foe.AsVector3(), place, terrain) * targetCamera.Foe.W);
        wanted = Math.Min(wanted, Math.Max(0, (way with { Y = 0 }).Length() * SteepestOverCrest + targetOffset.Y - way.Y)) * Math.Clamp((xRotation + LookingUp) / LookingUp, 0, 1);
        if (wanted > 0 && Physics.Raycast(place, Vector3.UnitY, wanted + BeforeLens, out var above, wallHitLayerMask, Triggers.Ignore))
            wanted = Math.Max(0, above.Distance - BeforeLens);
        overCrest += (wanted - overCrest) * Math.Min(1, SlideSpeed * Time.Delta);
        // It goes over the crest in an arc, or the target would get small.
        var raised = place + Vector3.UnitY * overCrest - targetPosition;
        return targetPosition + raised * Math.Min(1, Vector3.Distance(place, targetPosition) / Math.Max(raised.Length(), LeastDistance));
    }

    private static float FindRiseOverCrest(Vector3 seen, Vector3 place, Terrain terrain)
    {
        var (way, wanted) = (place - seen, 0f);
        for (var share = FirstCrest; share < 1; share += CrestStep)
            wanted = Math.Max(wanted, (terrain.HeightAt(seen.X + way.X * share, seen.Z + way.Z * share) + Grass - seen.Y) / share - way.Y);
        return wanted;
    }

    // The edge of a terrace right before the lens would be a grey slab across the picture.
    private float FindEdgeBefore(Vector3 place, Terrain terrain)
    {
        const float before = 1.3f, beside = 0.9f, harmless = 0.3f;
        var way = ((targetPosition - place) with { Y = 0 }).Normalized();
        var (middle, side) = (place + way * before, new Vector3(way.Z, 0, -way.X) * beside);
        var (left, right) = (middle - side, middle + side);
        return Math.Max(terrain.HeightAt(left.X, left.Z), terrain.HeightAt(right.X, right.Z)) - harmless;
    }
}
