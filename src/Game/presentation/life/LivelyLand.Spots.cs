using Engine.Pictures;
using Engine.Space;

namespace Torvane;

// Where a scene has room, disturbs nobody and can be seen.
public sealed partial class LivelyLand
{
    private const float AwayFromGroups = 11;
    private const float AwayFromPeople = 5;
    private const float Stay = 2; // hours in which nobody else should come to the same spot
    private const float Steepest = 0.28f;
    private const float Gentle = 0.9f; // how far up the ground looks along a way
    private const float BodyRoom = 0.4f;
    private const float Shin = 0.25f; // metres: nobody stands in a low boulder
    private const float AboveGround = 0.7f; // where trunks still are, but no hump of a whole site
    private const float Wading = 0.25f;
    private const float AwayFromOthers = 80;
    private const float SeenFrom = 9;
    private const float HalfScene = 0.8f;
    private const float ChestHeight = 1.3f;
    private const float BesideWay = 3;
    private const float SeenFromWay = 9;

    // Ground, houses and trunks.
    private const int Solid = 1 | 1 << 3;

    private readonly Collider[] touched = new Collider[8];
    private readonly Hit[] hindrances = new Hit[1];

    private static Vector2 RandomInside(SeededRandom random, float border) =>
        new Vector2(border) + new Vector2((float)random.NextDouble(), (float)random.NextDouble()) * (1 - 2 * border);

    private bool IsBesideOther(Vector2 spot)
    {
        foreach (var patch in patches.Values)
        {
            if (patch.Scene is { } scene && Vector2.DistanceSquared(Flat(scene.Transform.Position), spot) < AwayFromOthers * AwayFromOthers)
                return true;
        }
        return false;
    }

    // Whoever comes along sees them before he is among them.
    private bool IsHidden(Vector2 spot, Vector2 front)
    {
        var from = spot + front * SeenFrom;
        if (bushes.IsBetween(spot, from, HalfScene))
            return true;
        var chest = new Vector3(spot.X, ground.HeightAt(spot.X, spot.Y) + ChestHeight, spot.Y);
        var eye = new Vector3(from.X, ground.HeightAt(from.X, from.Y) + ChestHeight, from.Y);
        return Physics.SphereCast(chest, HalfScene, Vector3.Normalize(eye - chest), SeenFrom, hindrances, Solid, Triggers.Ignore) > 0;
    }

    private TerrainShape? FindWayBeside(Vector2 spot)
    {
        foreach (var shape in ground.shapes)
        {
            if (shape.IsTrodden && shape.IsWithin(spot, shape.radius + SeenFromWay))
                return shape;
        }
        return null;
    }

    // People turn to whoever passes by.
    private static Vector2 FindWayTo(TerrainShape way, Vector2 spot)
    {
        var along = way.WayAt(spot);
        var aside = new Vector2(along.Y, -along.X);
        return way.DistanceTo(spot + aside) < way.DistanceTo(spot) ? aside : -aside;
    }

    // Nobody leads his horse up a cliff, through a river or through a house.
    private bool IsWayFree(GameObject scene, Vector2 spot, float yaw)
    {
        var turn = Angles.FromEuler(0, yaw, 0);
        Predicate<Vector2> bars = spot => IsDeep(spot) || !HasRoom(spot, BodyRoom, Shin);
        foreach (var child in scene.Transform.Children)
        {
            if (child.GameObject.Get<DailyLife>() is not { } life)
                continue;
            var home = spot + Flat(Vector3.Transform(child.LocalPosition, turn));
            foreach (var task in life.tasks)
            {
                if (task.FindHindrance(ground, home, yaw + child.LocalEuler.Y, Gentle, bars) is not null)
                    return false;
            }
        }
        return true;
    }

    private bool IsFree(Vector2 spot)
    {
        // Nobody gets up the mountains at the rim.
        var inside = ground.size / 2 - new Vector2(ground.rimWidth) - Vector2.Abs(spot - ground.middle);
        if (inside.X < 0 || inside.Y < 0)
            return false;
        foreach (var shape in ground.shapes)
        {
            if (KeptFree(shape) is > 0 and var reach && shape.IsWithin(spot, reach))
                return false;
        }
        return !ground.IsBuiltOn(spot, 3.5f) && ground.NormalAt(spot.X, spot.Y).Y > 1 - Steepest * Steepest / 2
            && !IsTaken(spot, Hour) && !IsTaken(spot, (Hour + Stay) % 24);
    }

    private bool IsDangerous(Vector2 spot)
    {
        foreach (var (place, reach) in dangerous)
        {
            if (Vector2.DistanceSquared(place, spot) < reach * reach)
                return true;
        }
        return false;
    }

    // One event at a time; somebody who only passes is none.
    private bool IsTaken(Vector2 spot, float hour)
    {
        var company = 0;
        foreach (var life in neighbours)
        {
            if (life.IsBusyAt(spot, AwayFromGroups, hour) && (++company > 1 || life.IsBusyAt(spot, AwayFromPeople, hour)))
                return true;
        }
        return false;
    }

    private static float KeptFree(TerrainShape shape) => shape.kind switch
    {
        TerrainShapeKind.Lake => shape.radius + shape.soft,
        TerrainShapeKind.Path when shape.IsTrodden => shape.radius + BesideWay,
        _ => 0,
    };

    private bool HasRoom(Vector2 spot, float room, float above = AboveGround)
    {
        var height = ground.HeightAt(spot.X, spot.Y);
        var centre = new Vector3(spot.X, height + room + above, spot.Y);
        return Physics.OverlapSphere(centre, room, touched, Solid, Triggers.Ignore) == 0;
    }

    private bool IsDeep(Vector2 spot) =>
        ground.FindWater(new Vector3(spot.X, 0, spot.Y)) is { } water && ground.HeightAt(spot.X, spot.Y) < water - Wading;
}
