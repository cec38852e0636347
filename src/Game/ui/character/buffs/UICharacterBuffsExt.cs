namespace Torvane;

/// <summary>Shows what gives more experience apart from the rest.</summary>
public partial class UICharacterBuffsExt : UICharacterBuffs
{
    public bool isPremiums;

    protected override List<CharacterBuff> Choose(IList<CharacterBuff> buffs) => UICharacterBuffsUtils.GetFilteredList(buffs, isPremiums);
}
