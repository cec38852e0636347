namespace Torvane;

/// <summary>What lies on a character. The dead have none.</summary>
public partial class UICharacterBuffs : CharacterRecordList<CharacterBuff?, UICharacterBuff, UICharacterBuffSelectionManager>
{
    public virtual ICharacterData? Character { get; protected set; }

    protected override ICharacterData? Owner => Character;

    public virtual void UpdateData(ICharacterData? character)
    {
        Character = character;
        ShowRows(character is { CurrentHp: > 0 } ? Choose(character.Buffs) : []);
    }

    protected virtual List<CharacterBuff> Choose(IList<CharacterBuff> buffs) => UICharacterBuffsUtils.GetFilteredList(buffs);

    protected override object? IdOf(CharacterBuff? record) => record?.id;
}
