using System.Numerics;

namespace Engine.Space;

// A step has three parts: up, sideways, down. Each is swept, so nothing is skipped however large the step is.
public sealed partial class Mover
{
    /// <summary>Room that is kept to everything, so that rounding never lets it start inside something.</summary>
    private const float Skin = 0.005f;

    /// <summary>Ground this near counts although the step didn't go down.</summary>
    private const float Near = 0.02f;

    /// <summary>An edge that hardly supports it from below is a wall.</summary>
    private const float LeastSupport = 0.05f;

    /// <summary>Of what would just pass below something that leans: touching it, it would stick there.</summary>
    private const float KeepOff = 1.1f;

    private static readonly Obstacles obstacles = new();

    private Shape capsule;
    private float leastUpright;

    private void Walk(Vector3 step)
    {
        capsule = leaf.Shape;
        capsule.Radius += Skin;
        leastUpright = MathF.Cos(slopeLimit * MathF.PI / 180);
        var way = step with { Y = 0 };
        GatherObstacles(way.Length(), step.Y);
        LeaveSolids();
        // Who rides a lift asks to go up as far as the lift has pushed already.
        var rise = step.Y - Math.Max(0, capsule.Centre.Y - leaf.Shape.Centre.Y);
        var isRising = rise > 1e-3f;
        if (isRising)
            Rise(rise);
        GoSideways(way);
        if (isRising)
            IsGrounded = false;
        else
            Sink(Math.Max(0, -step.Y));
        obstacles.Forget();
    }

    /// <summary>Whoever is inside something is pushed out of it, but not down through what he stands on.</summary>
    private void LeaveSolids()
    {
        var lowest = float.NegativeInfinity;
        for (var i = 0; i < 4 && obstacles.FindPush(capsule, out var push); i++)
        {
            var toFeet = capsule.Half.Y + leaf.Shape.Radius;
            if (push.Y < 0 && lowest == float.NegativeInfinity && obstacles.FindFloor(capsule.Centre, toFeet + Skin, leastUpright, out var below))
                lowest = capsule.Centre.Y - below + toFeet;
            capsule.Centre += push;
            capsule.Centre.Y = Math.Max(capsule.Centre.Y, lowest);
        }
    }

    private void GatherObstacles(float aside, float up)
    {
        var reach = capsule.Reach + new Vector3(aside + Near);
        var above = Math.Max(0, up) + aside + stepHeight;
        var below = Math.Max(0, -up) + 2 * stepHeight;
        obstacles.Gather(this, capsule.Centre - reach - Vector3.UnitY * below, capsule.Centre + reach + Vector3.UnitY * above);
    }

    private void Rise(float height)
    {
        if (obstacles.Sweep(capsule, Vector3.UnitY * height, out var share, out var ceiling, out _))
            Note(ceiling);
        capsule.Centre.Y += height * share;
    }

    private void GoSideways(Vector3 way)
    {
        var slope = Vector3.UnitY;
        var (wall, first, ahead) = (Vector3.Zero, default(Contact), way.Normalized());
        (lastAround, around) = (around, Vector3.Zero);
        for (var i = 0; i < 6 && way.LengthSquared() > 1e-10f; i++)
        {
            // Uphill it keeps its speed over the map.
            var climb = way with { Y = Math.Max(0, -Vector3.Dot(slope, way) / slope.Y) };
            var isBlocked = obstacles.Sweep(capsule, climb, out var share, out var contact, out _);
            capsule.Centre += climb * share;
            if (!isBlocked)
                return;
            way *= 1 - share;
            if (contact.Normal.Y >= leastUpright)
            {
                slope = contact.Normal;
                continue;
            }
            if (IsGrounded && StepUp(ref way))
                continue;
            Note(contact);
            var against = (contact.Normal with { Y = 0 }).Normalized();
            var along = way - against * Vector3.Dot(way, against);
            // Whoever climbs along what leans over him has to keep off it.
            if (contact.Normal.Y < 0 && climb.Y > 0)
                along -= against * (KeepOff * climb.Y * contact.Normal.Y / (contact.Normal with { Y = 0 }).Length());
            if (against == Vector3.Zero)
                return; // a low ceiling
            if (wall == Vector3.Zero)
                (first, way) = (contact, IsGrounded ? FindWayAround(contact, way, along) ?? along : along);
            else if (Vector3.Dot(along, wall) >= 0 && Vector3.Dot(along, ahead) >= 0)
                way = along;
            else if (IsGrounded && FindWayOut(first, contact, ahead * way.Length()) is { } wayOut)
                way = wayOut;
            else
                return;
            wall = against;
        }
    }

    /// <summary>Lifts it, moves it on and puts it down again; stays only if there is something to stand on.</summary>
    private bool StepUp(ref Vector3 way)
    {
        var start = capsule.Centre;
        var highest = start.Y - capsule.Half.Y - capsule.Radius + stepHeight + Near;
        obstacles.Sweep(capsule, Vector3.UnitY * stepHeight, out var up, out _, out _);
        capsule.Centre.Y += stepHeight * up;
        var isBlocked = obstacles.Sweep(capsule, way, out var ahead, out var wall, out _);
        capsule.Centre += way * ahead;
        var rest = way * (1 - ahead);
        if (isBlocked)
        {
            // The step may lie beside a wall that it leans against.
            var against = (wall.Normal with { Y = 0 }).Normalized();
            rest -= against * Vector3.Dot(rest, against);
            obstacles.Sweep(capsule, rest, out ahead, out _, out _);
            capsule.Centre += rest * ahead;
            rest *= 1 - ahead;
        }
        if (Lower(highest) && capsule.Centre.Y > start.Y && Vector3.Dot(capsule.Centre - start, way) > 1e-6f)
        {
            way = rest;
            return true;
        }
        capsule.Centre = start;
        return false;
    }

    /// <summary>Puts it down after a step, past the corners that it touches on its way; false if there is no floor.</summary>
    private bool Lower(float highest)
    {
        var way = Vector3.UnitY * -stepHeight;
        var lowest = capsule.Centre.Y - stepHeight;
        for (var i = 0; i < 3 && obstacles.Sweep(capsule, way, out var share, out var contact, out var face); i++)
        {
            capsule.Centre += way * share;
            if (contact.Point.Y <= highest && IsFloor(contact, face))
                return true;
            var aside = contact.Normal * contact.Normal.Y - Vector3.UnitY;
            way = aside * ((capsule.Centre.Y - lowest) / Math.Max(-aside.Y, 0.1f));
        }
        return false;
    }

    private void Sink(float depth)
    {
        var wasGrounded = IsGrounded;
        IsGrounded = false;
        var top = capsule.Centre.Y;
        var hold = wasGrounded && depth > 0 ? stepHeight : Near;
        var way = Vector3.UnitY * -(depth + hold);
        var lastNormal = Vector3.Zero;
        for (var i = 0; i < 4; i++)
        {
            var isBlocked = obstacles.Sweep(capsule, way, out var share, out var contact, out var face);
            var from = capsule.Centre;
            capsule.Centre += way * share;
            if (isBlocked && IsFloor(contact, face))
            {
                if (depth == 0)
                    capsule.Centre = from;
                Land(contact);
                return;
            }
            if (i == 0 && (!isBlocked || from.Y - capsule.Centre.Y >= depth))
            {
                capsule.Centre = from - Vector3.UnitY * depth;
                return;
            }
            if (!isBlocked)
                return;
            Note(contact);
            // What is left of the way goes down along the steep place.
            way = i == 0 ? Vector3.UnitY * -(depth - (from.Y - capsule.Centre.Y)) : way * (1 - share);
            way -= contact.Normal * Vector3.Dot(way, contact.Normal);
            if (Vector3.Dot(way, lastNormal) < 0)
            {
                var crease = Vector3.Cross(contact.Normal, lastNormal).Normalized();
                way = crease * Vector3.Dot(way, crease);
            }
            lastNormal = contact.Normal;
            if (way.Y > -0.1f * depth && top - capsule.Centre.Y < 0.1f * depth)
            {
                Land(contact); // wedged between steep places
                return;
            }
        }
    }

    private void Land(in Contact contact)
    {
        IsGrounded = true;
        GroundNormal = contact.Normal;
        Note(contact);
    }

    /// <summary>
    /// Whether it can stand here. The edge of a step pushes aside as a steep slope does, but holds it, as long as the
    /// step isn't too high above what is below its middle.
    /// </summary>
    private bool IsFloor(in Contact contact, Vector3 face)
    {
        if (contact.Normal.Y >= leastUpright)
            return true;
        if (face.Y < leastUpright || contact.Normal.Y < LeastSupport)
            return false;
        var above = capsule.Centre with { Y = contact.Point.Y + Near };
        return obstacles.FindFloor(above, stepHeight + 2 * Near, leastUpright, out _);
    }
}
