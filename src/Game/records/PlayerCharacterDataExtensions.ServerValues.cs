namespace Torvane;

public static partial class PlayerCharacterDataExtensions
{
    /// <summary>Copies what only servers know: it never travels back to the player's device.</summary>
    public static partial T CopyServerValuesTo<T>(this IPlayerCharacterData from, T to) where T : IPlayerCharacterData;
}
