using Engine.Pictures;

namespace Torvane;

/// <summary>What somebody does from one hour to another, and where.</summary>
public sealed class DailyTask
{
    private const float StepOfLook = 1.5f;

    public Deed does = null!;

    /// <summary>Hours from 0 to 24; over midnight if the first is the later one.</summary>
    public float from;
    public float to = 24;

    /// <summary>x and z in the world: none for where he was put, one for another place, several for a way to and fro.</summary>
    public List<Vector2> way = [];

    /// <summary>The way counts from where he was put: x to his right, z ahead.</summary>
    public bool isFromHere;

    /// <summary>After the last place comes the first again.</summary>
    public bool isRound;

    /// <summary>Degrees: where he looks at a single place.</summary>
    public float turn;

    /// <summary>Metres above the ground.</summary>
    public float height;

    /// <summary>Seconds that he stays at each end of his way.</summary>
    public float pause = 6;

    /// <summary>Metres a second.</summary>
    public float speed = 1.3f;

    public bool IsAt(float hour) => DayHours.IsBetween(hour, from, to);

    /// <summary>A place of his way, x and z in the world, for somebody put at <paramref name="home"/>.</summary>
    public Vector2 FindStop(int number, Vector2 home, float yaw)
    {
        if (way.Count == 0)
            return home;
        var stop = way[number];
        if (!isFromHere)
            return stop;
        var (sine, cosine) = MathF.SinCos(yaw * MathF.PI / 180);
        return new Vector2(home.X + stop.X * cosine + stop.Y * sine, home.Y + stop.Y * cosine - stop.X * sine);
    }

    /// <summary>
    /// The first place on his way where the ground is steeper or something else bars it; <paramref name="gentlest"/> is how far
    /// up it must look.
    /// </summary>
    public Vector2? FindHindrance(Terrain ground, Vector2 home, float yaw, float gentlest, Predicate<Vector2>? bars = null)
    {
        if (does.floats || height > 0)
            return null;
        foreach (var spot in FindStops(home, yaw))
        {
            if (ground.NormalAt(spot.X, spot.Y).Y < gentlest || bars?.Invoke(spot) == true)
                return spot;
        }
        return null;
    }

    /// <summary>All along his way, step by step.</summary>
    public IEnumerable<Vector2> FindStops(Vector2 home, float yaw)
    {
        var from = FindStop(0, home, yaw);
        var stops = Math.Max(1, way.Count);
        for (var i = 0; i < (isRound ? stops + 1 : stops); i++)
        {
            var to = FindStop(i % stops, home, yaw);
            var steps = 1 + (int)(Vector2.Distance(from, to) / StepOfLook);
            for (var step = 1; step <= steps; step++)
                yield return Vector2.Lerp(from, to, (float)step / steps);
            from = to;
        }
    }
}
