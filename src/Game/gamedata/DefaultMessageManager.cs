namespace Torvane;

public partial class DefaultMessageManager : BaseMessageManager
{
    private static readonly (string Key, Func<IPlayerCharacterData, string> Value)[] keys =
    [
        ("@characterName", character => character.CharacterName),
        ("@level", character => TextFormat.Number(character.Level, "N0")),
        ("@characterClass", character => character.GetDatabase()?.Title ?? LanguageManager.GetUnknowTitle()),
        ("@exp", character => TextFormat.Number(character.Exp, "N0")),
        ("@nextExp", character => TextFormat.Number(character.GetNextLevelExp(), "N0")),
        ("@currentHp", character => TextFormat.Number(character.CurrentHp, "N0")),
        ("@maxHp", character => TextFormat.Number(character.GetCaches()?.MaxHp ?? 0, "N0")),
        ("@currentMp", character => TextFormat.Number(character.CurrentMp, "N0")),
        ("@maxMp", character => TextFormat.Number(character.GetCaches()?.MaxMp ?? 0, "N0")),
        ("@currentMapName", character => character.CurrentMapName),
        ("@currentPosition", character => Place(character.CurrentPosition)),
        ("@respawnMapName", character => character.RespawnMapName),
        ("@respawnPosition", character => Place(character.RespawnPosition)),
    ];

    public override string ReplaceKeysToMessages(string format)
    {
        var character = GameInstance.PlayingCharacter;
        // Most texts have no key.
        if (!format.Contains('@'))
            return format;
        foreach (var (key, value) in keys)
        {
            // The test spares working out values that the text doesn't ask for. Without a
            // character the key becomes a question mark.
            if (format.Contains(key))
                format = format.Replace(key, character.Exists() ? value(character) : "?");
        }
        return format;
    }

    /// <summary>
    /// N0 rounds to whole numbers: 12.3, 0 and 7.8 become (12, 0, 8).
    /// </summary>
    private static string Place(Vector3 position) => TextFormat.Format("({0:N0}, {1:N0}, {2:N0})", position.X, position.Y, position.Z);
}
