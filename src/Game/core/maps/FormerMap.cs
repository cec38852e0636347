namespace Torvane;

/// <summary>What a map was called, and how it lay, before it was moved. Saves of that time are read as if it had always been here.</summary>
public sealed class FormerMap
{
    public string id = "";

    /// <summary>Where its origin lies now.</summary>
    public Vector3 origin;

    /// <summary>By half a turn.</summary>
    public bool isTurned;

    public Vector3 Move(Vector3 place) => origin + (isTurned ? new Vector3(-place.X, place.Y, -place.Z) : place);

    public Vector3 Turn(Vector3 angles) => isTurned ? angles with { Y = (angles.Y + 180) % 360 } : angles;
}
