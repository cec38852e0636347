namespace Torvane;

/// <summary>
/// What a character from another device may be. No honest one comes near; a made-up one could keep the host busy for ever.
/// </summary>
internal static class JoiningLimits
{
    /// <summary>In each list.</summary>
    public const int MostEntries = 5000;

    public const int MostLetters = 64;
    private const int MostBuffs = 200;
    private const int MostSummons = 50;
    private const int HighestLevel = 10_000;
    private const float FarthestPlace = 100_000;

    public static bool AreKept(PlayerCharacterData character) =>
        character.CharacterName.Length <= MostLetters
        && Writing.CharacterName.Allows(character.CharacterName)
        && character.CurrentMapName.Length <= MostLetters
        && character.RespawnMapName.Length <= MostLetters
        && character.Level is >= 1 and <= HighestLevel
        && IsPlace(character.CurrentPosition)
        && IsPlace(character.RespawnPosition)
        && character.Buffs.Count <= MostBuffs
        && character.Summons.Count <= MostSummons;

    private static bool IsPlace(Vector3 position) =>
        Math.Max(Math.Abs(position.X), Math.Max(Math.Abs(position.Y), Math.Abs(position.Z))) <= FarthestPlace;
}
