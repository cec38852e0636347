namespace Torvane;

/// <summary>What lies on a character. The dead have none.</summary>
public partial class UICharacterBuffs : CharacterRecordList<CharacterBuff?, UICharacterBuff, UICharacterBuffSelectionManager>
{
    private bool wasAlive;

    public virtual ICharacterData? Character { get; protected set; }

    protected override ICharacterData? Owner => Character;

    public virtual void UpdateData(ICharacterData? character)
    {
        (Character, wasAlive) = (character, character is { CurrentHp: > 0 });
        ShowRows(wasAlive ? LeaveOutBags(Choose(character!.Buffs)) : []);
    }

    // What outlasts a death comes back with him: nothing else tells of it.
    protected override void OnFrame()
    {
        if (Character is { CurrentHp: > 0 } != wasAlive)
            UpdateData(Character);
    }

    // A bag stays for good, and what it does is seen in the bag.
    private static List<CharacterBuff> LeaveOutBags(List<CharacterBuff> buffs)
    {
        buffs.RemoveAll(buff => buff.GetItem() is BagItem);
        return buffs;
    }

    protected virtual List<CharacterBuff> Choose(IList<CharacterBuff> buffs) => UICharacterBuffsUtils.GetFilteredList(buffs);

    protected override object? IdOf(CharacterBuff? record) => record?.id;
}
