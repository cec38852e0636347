namespace Torvane;

public partial class DefaultMessageManager : BaseMessageManager
{
    private static readonly (string Key, Func<IPlayerCharacterData, string> Value)[] keys =
    [
        ("@characterName", character => character.CharacterName),
        ("@level", character => character.Level.ToString("N0")),
        ("@characterClass", character => character.GetDatabase()?.Title ?? LanguageManager.GetUnknowTitle()),
        ("@exp", character => character.Exp.ToString("N0")),
        ("@nextExp", character => character.GetNextLevelExp().ToString("N0")),
        ("@currentHp", character => character.CurrentHp.ToString("N0")),
        ("@maxHp", character => (character.GetCaches()?.MaxHp ?? 0).ToString("N0")),
        ("@currentMp", character => character.CurrentMp.ToString("N0")),
        ("@maxMp", character => (character.GetCaches()?.MaxMp ?? 0).ToString("N0")),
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
            if (format.Contains(key))
                format = format.Replace(key, character.Exists() ? value(character) : "?");
        }
        return format;
    }

    private static string Place(Vector3 position) => $"({position.X:N0}, {position.Y:N0}, {position.Z:N0})";
}
