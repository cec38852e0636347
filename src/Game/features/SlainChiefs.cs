namespace Torvane;

/// <summary>Whom a character has killed of those that there is only one of. Whoever asks for him later needn't wait for the next.</summary>
public static class SlainChiefs
{
    public static void Note(IPlayerCharacterData character, MonsterCharacter chief) => character.SetPrivateBoolean(KeyOf(chief), true);

    public static bool Has(IPlayerCharacterData? character, MonsterCharacter? chief) =>
        character is not null && chief.Exists() && character.GetPrivateBoolean(KeyOf(chief));

    private static int KeyOf(MonsterCharacter chief) => BaseGameData.MakeDataId($"Slain {chief.Id}");
}
