using System.Numerics;

namespace Torvane;

/// <summary>What somebody does from one hour to another, and where.</summary>
public sealed class DailyTask
{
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
}
