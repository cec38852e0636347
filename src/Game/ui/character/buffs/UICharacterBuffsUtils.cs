namespace Torvane;

/// <summary>Which of a character's buffs are still at work.</summary>
public static partial class UICharacterBuffsUtils
{
    public static List<CharacterBuff> GetFilteredList(IList<CharacterBuff> list) => [.. list.Where(buff => buff.buffRemainsDuration > 0)];

    /// <summary>Only those that give more experience, or all others.</summary>
    public static List<CharacterBuff> GetFilteredList(IList<CharacterBuff> list, bool isPremiums) =>
        [.. list.Where(buff => buff.buffRemainsDuration > 0 && buff.GetItem() is ExpPotionItem == isPremiums)];
}
