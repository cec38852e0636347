namespace Torvane;

public static partial class PlayerCharacterDataExtensions
{
    /// <summary>Copies what only servers know: it never travels back to the player's device.</summary>
    public static T CopyServerValuesTo<T>(this IPlayerCharacterData from, T to) where T : IPlayerCharacterData
    {
        to.ServerBools = from.ServerBools.Clone();
        to.ServerInts = from.ServerInts.Clone();
        to.ServerFloats = from.ServerFloats.Clone();
        to.LastPkOnTime = from.LastPkOnTime;
        to.HighestPkPoint = from.HighestPkPoint;
        to.HighestConsecutivePkKills = from.HighestConsecutivePkKills;
        return to;
    }
}
