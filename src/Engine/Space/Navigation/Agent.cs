using System.Numerics;

namespace Engine.Space;

/// <summary>
/// Walks its object over the map to a destination and around other agents. It can't leave walkable ground, but steps down from what no
/// way leads down from.
/// </summary>
[HookOrder(Frame = 500)]
public sealed class Agent : Component
{
    /// <summary>How far its object may be from walkable ground to count as standing on it.</summary>
    private const float Reach = 1;

    /// <summary>A route that begins farther away begins below.</summary>
    private const float Beside = 0.5f;

    [Authored] private float speed = 3.5f;
    [Authored] private float stoppingDistance;
    [Authored] private float radius = 0.5f;
    [Authored] private float height = 2;

    private readonly Route route = new();
    private StepDown stepDown;
    private bool beginsBelow;
    private NavPlace place;
    private Vector3 position;
    private Vector3 destination;
    private Vector3 plannedFor;
    private int next;
    private float patience;
    private double pressesOnUntil;

    /// <summary>Metres a second.</summary>
    public float Speed
    {
        get => speed;
        set => speed = value >= 0 && float.IsFinite(value) ? value : speed;
    }

    /// <summary>How far from the destination it stands still.</summary>
    public float StoppingDistance
    {
        get => stoppingDistance;
        set => stoppingDistance = value;
    }

    /// <summary>The room that others leave it. All ways are wide enough for a person.</summary>
    public float Radius
    {
        get => radius;
        set => radius = value;
    }

    public float Height
    {
        get => height;
        set => height = value;
    }

    /// <summary>0 to 4: how carefully it gets out of the way of others; 0 not at all.</summary>
    public int Avoidance { get; set; } = 2;

    /// <summary>Not for whoever goes up to one, or runs after him.</summary>
    public bool AvoidsMovers { get; set; } = true;

    /// <summary>A circle that it doesn't walk into, whoever pushes it. If it is in there already, it doesn't get any farther in.</summary>
    public (Vector3 Middle, float Radius)? StaysOutOf { get; set; }

    /// <summary>Keeps its destination but doesn't walk there.</summary>
    public bool IsStopped { get; set; }

    public bool DrivesPosition { get; set; } = true;

    public bool DrivesRotation { get; set; } = true;

    public Vector3 Velocity { get; private set; }

    /// <summary>Movers have stood in its way too long, so now it goes through them.</summary>
    internal bool PressesOn => Time.Now < pressesOnUntil;

    public bool IsOnMesh => place.Tile is not null;

    /// <summary>Where it wants to go; where it is, if nowhere.</summary>
    public Vector3 Destination => next > 0 ? destination : Transform.Position;

    /// <summary>Along its route.</summary>
    public float RemainingDistance
    {
        get
        {
            if (next == 0)
                return 0;
            var length = Vector3.Distance(Transform.Position, route.Corners[next]);
            for (var i = next + 1; i < route.Corners.Count; i++)
                length += Vector3.Distance(route.Corners[i - 1], route.Corners[i]);
            return length;
        }
    }

    /// <summary>
    /// Goes as near as possible. Calling it each frame, with a target that moves, is cheap. False if there is no way.
    /// </summary>
    public bool SetDestination(Vector3 target)
    {
        if (!float.IsFinite(target.LengthSquared()) || !stepDown.IsUnderWay && !FindPlace())
            return false;
        destination = target;
        if (stepDown.IsUnderWay)
            return true;
        return (next > 0 && !IsRouteStale()) || Plan();
    }

    /// <summary>A step of its own, besides any route; it stays on walkable ground.</summary>
    public void Move(Vector3 offset)
    {
        if (!float.IsFinite(offset.LengthSquared()) || !FindPlace())
            return;
        place.Walk(place.Point + offset);
        Follow();
    }

    /// <summary>Whether it could walk straight to within a distance of the target.</summary>
    public bool LeadsStraightTo(Vector3 target, float distance)
    {
        if (!float.IsFinite(target.LengthSquared()) || !FindPlace())
            return false;
        var end = place;
        end.Walk(target);
        end.Settle(true); // as a route does, or it would stop short of what it was promised
        return Vector3.Distance(end.Point, target) <= distance;
    }

    /// <summary>How many metres it could run that way before something stops it.</summary>
    public float FindFreeWay(Vector3 direction, float length)
    {
        if (!float.IsFinite(length) || !FindPlace())
            return 0;
        for (var way = Beside; way < length; way += Beside)
        {
            var (end, target) = (place, place.Point + direction * way);
            end.Walk(target);
            if (((end.Point - target) with { Y = 0 }).Length() > Beside)
                return way - Beside;
        }
        return length;
    }

    /// <summary>Puts it onto the nearest ground. Its route is forgotten.</summary>
    public bool Warp(Vector3 target)
    {
        next = 0;
        stepDown = default;
        Velocity = Vector3.Zero;
        if (!float.IsFinite(target.LengthSquared()))
            return false;
        var isFound = NavPlace.TryFind(target, Reach, out place);
        Transform.Position = position = isFound ? place.Point : target;
        return isFound;
    }

    protected override void OnEnabled()
    {
        AgentCrowd.Join(this);
        FindPlace();
    }

    protected override void OnDisabled()
    {
        AgentCrowd.Leave(this);
        Velocity = Vector3.Zero;
        next = 0;
        stepDown = default;
        place = default;
    }

    protected override void OnFrame()
    {
        if (stepDown.IsUnderWay && Time.Delta > 0)
        {
            var last = Transform.Position;
            Transform.Position = stepDown.GoOn();
            Velocity = (Transform.Position - last) / Time.Delta;
            return;
        }
        var wanted = Time.Delta > 0 && FindPlace() ? FindWay() : Vector3.Zero;
        var steered = AgentCrowd.Steer(this, wanted);
        if (steered == Vector3.Zero)
        {
            Velocity = Vector3.Zero;
            return;
        }
        var before = place.Point;
        place.Walk(KeepOut(before, before + steered * Time.Delta));
        Velocity = (place.Point - before) / Time.Delta;
        Follow();
        if (DrivesRotation && Velocity is not { X: 0, Z: 0 })
            Transform.Rotation = Angles.FromEuler(0, MathF.Atan2(Velocity.X, Velocity.Z) * 180 / MathF.PI, 0);
        // Others may have pushed it off its way, and behind a corner.
        patience = Vector3.Dot(Velocity, wanted) > 0.2f * wanted.LengthSquared() ? 0 : patience + Time.Delta;
        if (patience > 0 && !PassCorner() && patience > 0.4f)
            pressesOnUntil = Time.Now + 1;
        if (patience > 1 && next > 0)
            Plan();
    }

    private Vector3 KeepOut(Vector3 from, Vector3 to)
    {
        if (StaysOutOf is not var (middle, radius))
            return to;
        var (before, after) = ((from - middle) with { Y = 0 }, (to - middle) with { Y = 0 });
        var least = MathF.Min(radius, before.Length());
        return after.Length() < least ? middle with { Y = to.Y } + (after == Vector3.Zero ? before : after).Normalized() * least : to;
    }

    private void Follow()
    {
        if (DrivesPosition)
            Transform.Position = position = place.Point;
    }

    /// <summary>Others may have moved the object, or the map may have changed.</summary>
    private bool FindPlace()
    {
        var now = Transform.Position;
        if (now == position && place.Tile is { IsOutdated: false })
            return true;
        var isFound = NavPlace.TryFind(now, Reach, out place);
        position = now;
        return isFound;
    }

    private Vector3 FindWay()
    {
        if (next == 0 || IsStopped)
            return Vector3.Zero;
        if (IsRouteStale())
            Plan();
        if (beginsBelow && DrivesPosition)
        {
            beginsBelow = false;
            stepDown = StepDown.Begin(place.Point, route.Corners[0], speed);
            return Vector3.Zero;
        }
        var remaining = next > 0 ? RemainingDistance : 0;
        if (remaining <= Math.Max(stoppingDistance, 0.01f))
            return Vector3.Zero;
        var way = (route.Corners[next] - place.Point) with { Y = 0 };
        while (way.Length() < 0.05f && next < route.Corners.Count - 1)
            way = (route.Corners[++next] - place.Point) with { Y = 0 };
        // The last step ends where it should.
        return way.Normalized() * Math.Min(speed, Math.Min(way.Length(), Math.Max(0, remaining - stoppingDistance)) / Time.Delta);
    }

    /// <summary>Somebody may stand at the next corner, while the way to the one behind it is free.</summary>
    private bool PassCorner()
    {
        if (next == 0 || next >= route.Corners.Count - 1 || !LeadsStraightTo(route.Corners[next + 1], 0.1f))
            return false;
        next++;
        return true;
    }

    private bool Plan()
    {
        patience = 0;
        next = Navigation.FindRoute(place.Point, destination, route) && route.Corners.Count > 1 ? 1 : 0;
        beginsBelow = next > 0 && route.Corners[0].Y < place.Point.Y && Vector3.Distance(route.Corners[0], place.Point) > Beside;
        plannedFor = destination;
        return route.Status != RouteStatus.None;
    }

    // The farther away a target is, the less it matters that it has moved a little.
    private bool IsRouteStale()
    {
        var moved = Vector3.Distance(plannedFor, destination);
        return moved > 0.01f && moved > 0.1f * RemainingDistance;
    }
}
