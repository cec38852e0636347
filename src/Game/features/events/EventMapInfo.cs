namespace Torvane;

/// <summary>A map that is open only at its hours. Whoever comes here fights everybody who isn't on his side.</summary>
public abstract partial class EventMapInfo : SidedMapInfo, ITimedMap
{
    /// <summary>Where the easier event ends and the other begins.</summary>
    public int highestLevelUnder120 = 120;

    public string goal = "";
    public string eventName = "";

    public string Goal => goal;

    public string EventName => eventName;

    public abstract string Opening { get; }

    public override bool SaveCurrentMapPosition => false;

    /// <summary>A host's guests can't go home alone, so he holds none.</summary>
    public sealed override bool IsAllowToJoin(BasePlayerCharacterEntity playerCharacter) =>
        playerCharacter.CurrentGameManager.HoldsEvents && IsOpenFor(playerCharacter.Level, VydData.TimeNow);

    public abstract bool IsOpenFor(int level, DateTime now);

    public abstract DateTime FindEnd(DateTime now);

    /// <summary>Degrees, for whoever comes out at one of the places and wants to see the others.</summary>
    protected static Vector3 FaceMiddle(Vector3 place, Vector3[] places)
    {
        var way = places.Aggregate(Vector3.Zero, (sum, other) => sum + (other - place));
        return new(0, float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)), 0);
    }
}
