namespace Torvane;

/// <summary>A small scene of everyday life that fits on any meadow, or between trees.</summary>
public sealed class Encounter
{
    /// <summary>Its children are set down on the ground one by one.</summary>
    public GameObject scene = null!;

    /// <summary>Hours from 0 to 24; over midnight if the first is the later one.</summary>
    public float from;
    public float to = 24;

    /// <summary>Metres around it in which nothing else may stand.</summary>
    public float room = 3.5f;

    /// <summary>Whether its people also dare to be among dangerous beasts.</summary>
    public bool isBold;

    public bool IsAt(float hour) => DayHours.IsBetween(hour, from, to);
}
