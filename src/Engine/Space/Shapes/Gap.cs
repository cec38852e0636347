/*
 * Measures the gap between a line, given by its two ends, and a capsule, box or triangle. Between
 * picks the method by the shape's kind; each finds the nearest pair of points and derives
 * distance, normal and point from it. Nearest does this for two lines and serves both capsules and
 * the edges of triangles, while NearestOn does it for a point and a triangle. The line has no
 * thickness here: CapsuleSweep subtracts its own radius from the distance.
 */
using System.Numerics;

namespace Engine.Space;

/// <summary>
/// How far a line is from a shape: its distance (below zero inside), the direction away from the shape and the nearest
/// point on it.
/// </summary>
internal struct Gap
{
    public float Distance;
    public Vector3 Normal;
    public Vector3 Point;

    /// <summary>
    /// The infinite distance makes a sweep overshoot its length and report a miss; the normal is
    /// only there to have length 1.
    /// </summary>
    public static readonly Gap None = new() { Distance = float.PositiveInfinity, Normal = Vector3.UnitY };

    /// <summary>From a to b, which may be one point.</summary>
    public static Gap Between(in Shape shape, Vector3 a, Vector3 b) =>
        shape.Kind switch
        {
            ShapeKind.Box => ToBox(shape, a, b),
            ShapeKind.Triangle => ToTriangle(shape, a, b),
            _ => ToCapsule(shape, a, b),
        };

    private static Gap ToCapsule(in Shape capsule, Vector3 a, Vector3 b)
    {
        Nearest(a, b, capsule.Centre - capsule.Half, capsule.Centre + capsule.Half, out var own, out var other);
        var apart = own - other;
        var length = apart.Length();
        // Lines that cross have no direction between them, so up stands in and the normal keeps
        // its length of 1.
        var normal = length > 1e-6f ? apart / length : Vector3.UnitY;
        return new Gap
        {
            Distance = length - capsule.Radius,
            Normal = normal,
            Point = other + normal * capsule.Radius,
        };
    }

    private static Gap ToBox(in Shape box, Vector3 a, Vector3 b)
    {
        // In the box's own axes it is centred on zero and clamping to the half sizes gives the
        // nearest point on or in it.
        var start = box.ToOwnAxes(a - box.Centre);
        var way = box.ToOwnAxes(b - a);
        var nearest = start + way * NearestShare(start, way, box.Half);
        var onBox = Vector3.Clamp(nearest, -box.Half, box.Half);
        var apart = nearest - onBox;
        var squared = apart.LengthSquared();
        // Nearer than 1e-6 the direction would be mostly rounding error, so touching counts as
        // inside and the normal comes from a face.
        if (squared > 1e-12f)
        {
            var length = MathF.Sqrt(squared);
            return new Gap
            {
                Distance = length,
                Normal = box.FromOwnAxes(apart / length),
                Point = box.Centre + box.FromOwnAxes(onBox),
            };
        }
        return FromInside(box, start, start + way, nearest);
    }

    /// <summary>The shortest way out for the whole line.</summary>
    private static Gap FromInside(in Shape box, Vector3 start, Vector3 end, Vector3 nearest)
    {
        // How far the line must move along each axis, up or down, until both ends are out. With a
        // half size of 1 and ends at -0.5 and 0.25, up takes 1.5 and down 1.25.
        var up = box.Half - Vector3.Min(start, end);
        var down = box.Half + Vector3.Max(start, end);
        // Beginning with up and replacing it only by something smaller makes up win a tie.
        var (least, axis, sign) = (up.Y, 1, 1f);
        for (var i = 0; i < 3; i++)
        {
            if (up[i] < least)
                (least, axis, sign) = (up[i], i, 1);
            if (down[i] < least)
                (least, axis, sign) = (down[i], i, -1);
        }
        var face = Vector3.Zero;
        face[axis] = sign;
        nearest[axis] = sign * box.Half[axis];
        return new Gap
        {
            Distance = -least,
            Normal = box.FromOwnAxes(face),
            Point = box.Centre + box.FromOwnAxes(nearest),
        };
    }

    // The squared distance along the line is convex and its slope has a kink wherever the line crosses a face's plane.
    // Closing in on the zero from both sides over all kinks leaves a piece in which the slope is a straight line.
    private static float NearestShare(Vector3 start, Vector3 way, Vector3 half)
    {
        // Half the derivative of the squared distance. It is 0 for a line without length or one
        // that starts inside the box, and both are answered by the start.
        var lowSlope = Slope(0);
        if (lowSlope >= 0)
            return 0;
        var highSlope = Slope(1);
        if (highSlope <= 0)
            return 1;
        var (low, high) = (0f, 1f);
        for (var i = 0; i < 3; i++)
        {
            // Such a line never crosses these planes, and dividing by zero could give NaN, which
            // would get past the range check in Close.
            if (way[i] == 0)
                continue;
            Close((-half[i] - start[i]) / way[i]);
            Close((half[i] - start[i]) / way[i]);
        }
        // Here lowSlope is below zero and highSlope isn't, so the divisor can't be zero. Slopes of
        // -2 at 0 and 6 at 1 put the zero at -2 / -8 = 0.25.
        return low + (high - low) * lowSlope / (lowSlope - highSlope);

        float Slope(float share)
        {
            var at = start + way * share;
            return Vector3.Dot(way, at - Vector3.Clamp(at, -half, half));
        }

        void Close(float kink)
        {
            // A kink outside the piece that is left can't narrow it.
            if (kink <= low || kink >= high)
                return;
            var slope = Slope(kink);
            if (slope < 0)
                (low, lowSlope) = (kink, slope);
            else
                (high, highSlope) = (kink, slope);
        }
    }

    /// <summary>Triangles have a front only: what lies behind one doesn't meet it.</summary>
    private static Gap ToTriangle(in Shape triangle, Vector3 a, Vector3 b)
    {
        // Heights above the triangle's plane; Half is its normal and has length 1.
        var (heightA, heightB) = (Vector3.Dot(a - triangle.X, triangle.Half), Vector3.Dot(b - triangle.X, triangle.Half));
        if (heightA < 0 && heightB < 0)
            return None;
        // One end is in front and one behind. Heights of 3 and -1 put the crossing at 3/4 of the
        // way; if it is within the triangle, the distance is -1, the depth of the end behind.
        // Otherwise the line passes beside it and the search below decides.
        if (heightA < 0 != heightB < 0)
        {
            var crossing = a + (b - a) * (heightA / (heightA - heightB));
            if (IsWithin(triangle, crossing))
                return new Gap { Distance = Math.Min(heightA, heightB), Normal = triangle.Half, Point = crossing };
        }
        // A line that doesn't pass through the triangle is nearest to it either at one of its own
        // ends or at an edge. For a single point NearestOn covers the edges too.
        var (nearest, own, other) = (float.MaxValue, a, a);
        Consider(a, NearestOn(triangle, a), ref nearest, ref own, ref other);
        if (a != b)
        {
            Consider(b, NearestOn(triangle, b), ref nearest, ref own, ref other);
            ConsiderEdge(triangle.X, triangle.Y);
            ConsiderEdge(triangle.Y, triangle.Z);
            ConsiderEdge(triangle.Z, triangle.X);
        }
        var length = MathF.Sqrt(nearest);
        return new Gap
        {
            Distance = length,
            Normal = length > 1e-6f ? (own - other) / length : triangle.Half,
            Point = other,
        };

        void ConsiderEdge(Vector3 from, Vector3 to)
        {
            Nearest(a, b, from, to, out var onLine, out var onEdge);
            Consider(onLine, onEdge, ref nearest, ref own, ref other);
        }

        static void Consider(Vector3 onLine, Vector3 onTriangle, ref float nearest, ref Vector3 own, ref Vector3 other)
        {
            var squared = Vector3.DistanceSquared(onLine, onTriangle);
            if (squared < nearest)
                (nearest, own, other) = (squared, onLine, onTriangle);
        }
    }

    /// <summary>
    /// For a point in the plane only. Each product tells the side of one edge, and Half follows the
    /// order of the corners, so inside all three are positive; the edges count as inside.
    /// </summary>
    private static bool IsWithin(in Shape triangle, Vector3 point) =>
        Vector3.Dot(Vector3.Cross(triangle.Y - triangle.X, point - triangle.X), triangle.Half) >= 0
        && Vector3.Dot(Vector3.Cross(triangle.Z - triangle.Y, point - triangle.Y), triangle.Half) >= 0
        && Vector3.Dot(Vector3.Cross(triangle.X - triangle.Z, point - triangle.Z), triangle.Half) >= 0;

    /// <summary>From either side.</summary>
    public static Vector3 NearestOn(in Shape triangle, Vector3 point)
    {
        // Sorts the point into the region of a corner, an edge or the face. The corners next to an
        // edge are tested before it, so its share is between 0 and 1.
        var (a, b, c) = (triangle.X, triangle.Y, triangle.Z);
        var (ab, ac) = (b - a, c - a);
        var (d1, d2) = (Vector3.Dot(ab, point - a), Vector3.Dot(ac, point - a));
        if (d1 <= 0 && d2 <= 0)
            return a;
        var (d3, d4) = (Vector3.Dot(ab, point - b), Vector3.Dot(ac, point - b));
        if (d3 >= 0 && d4 <= d3)
            return b;
        // besideC, besideB and besideA are the unscaled weights of the corners they are named
        // after; one below zero means that the point is beyond the opposite edge.
        var besideC = d1 * d4 - d3 * d2;
        if (besideC <= 0 && d1 >= 0 && d3 <= 0)
            return a + ab * (d1 / (d1 - d3));
        var (d5, d6) = (Vector3.Dot(ab, point - c), Vector3.Dot(ac, point - c));
        if (d6 >= 0 && d5 <= d6)
            return c;
        var besideB = d5 * d2 - d1 * d6;
        if (besideB <= 0 && d2 >= 0 && d6 <= 0)
            return a + ac * (d2 / (d2 - d6));
        var besideA = d3 * d6 - d5 * d4;
        if (besideA <= 0 && d4 - d3 >= 0 && d5 - d6 >= 0)
            return b + (c - b) * ((d4 - d3) / (d4 - d3 + (d5 - d6)));
        // Over the face all three weights are positive, and divided by their sum they place the
        // point.
        var all = besideA + besideB + besideC;
        return a + ab * (besideB / all) + ac * (besideC / all);
    }

    /// <summary>The points of two lines that are nearest to each other.</summary>
    private static void Nearest(Vector3 a, Vector3 b, Vector3 c, Vector3 d, out Vector3 onFirst, out Vector3 onSecond)
    {
        var (first, second, apart) = (b - a, d - c, a - c);
        var (firstSquared, secondSquared) = (first.LengthSquared(), second.LengthSquared());
        var alongSecond = Vector3.Dot(second, apart);
        float s;
        float t;
        // Lines may be single points, as with a sphere; dividing by their squared length must be
        // avoided.
        if (firstSquared < 1e-12f)
        {
            s = 0;
            t = secondSquared < 1e-12f ? 0 : Math.Clamp(alongSecond / secondSquared, 0, 1);
        }
        else
        {
            var alongFirst = Vector3.Dot(first, apart);
            if (secondSquared < 1e-12f)
            {
                t = 0;
                s = Math.Clamp(-alongFirst / firstSquared, 0, 1);
            }
            else
            {
                var mixed = Vector3.Dot(first, second);
                var spread = firstSquared * secondSquared - mixed * mixed;
                // The spread shrinks to 0 as the lines become parallel, hence a limit relative to
                // their lengths. Any start will do then, as t is found from s and corrects it if
                // need be.
                s = spread > 1e-7f * firstSquared * secondSquared
                    ? Math.Clamp((mixed * alongSecond - alongFirst * secondSquared) / spread, 0, 1)
                    : 0;
                t = (mixed * s + alongSecond) / secondSquared;
                // Once t is held at an end, the old s no longer belongs to it and is found anew
                // for that end.
                if (t < 0)
                    (t, s) = (0, Math.Clamp(-alongFirst / firstSquared, 0, 1));
                else if (t > 1)
                    (t, s) = (1, Math.Clamp((mixed - alongFirst) / firstSquared, 0, 1));
            }
        }
        onFirst = a + first * s;
        onSecond = c + second * t;
    }
}
