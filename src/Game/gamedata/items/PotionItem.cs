namespace Torvane;

public partial class PotionItem : BuffGivingItem
{
    /// <summary>The id of a status effect that it takes away, or several with blanks between them.</summary>
    public string cureStatus = "";

    private string[]? cured;

    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_POTION);

    // So much of a drink has to be of use.
    private const float LeastShare = 0.25f;

    /// <summary>
    /// Not if it would only heal, at once, what is whole, cure what nobody has, or be a drink for somebody who isn't thirsty. Food can always
    /// be eaten.
    /// </summary>
    public override bool CanHelp(BasePlayerCharacterEntity user, out UITextKeys why)
    {
        const int level = 1; // more heals more, but nothing else
        var (hp, mp, stamina) = (buff.recoveryHp.GetAmount(level), buff.recoveryMp.GetAmount(level), buff.recoveryStamina.GetAmount(level));
        var water = buff.recoveryWater.GetAmount(level);
        var isWasted = (hp + mp + stamina + water > 0 || Cured.Length > 0)
            && buff.duration.GetAmount(level) <= 0
            && buff.recoveryFood.GetAmount(level) <= 0
            && (water <= 0 || user.MaxWater - user.CurrentWater < water * LeastShare)
            && (hp <= 0 || user.CurrentHp >= user.MaxHp)
            && (mp <= 0 || user.CurrentMp >= user.MaxMp)
            && (stamina <= 0 || user.CurrentStamina >= user.MaxStamina)
            && !Cures(user);
        why = isWasted ? UITextKeys.UI_ERROR_NOTHING_TO_HEAL : UITextKeys.NONE;
        return !isWasted;
    }

    public override bool UseItem(BaseCharacterEntity characterEntity, int itemIndex, CharacterItem characterItem)
    {
        if (!TryTakeOne(characterEntity, itemIndex, characterItem))
            return false;
        GiveBuff(characterEntity, characterItem);
        for (var i = characterEntity.Buffs.Count - 1; i >= 0; i--)
        {
            if (IsCured(characterEntity.Buffs[i]))
                characterEntity.Buffs.RemoveAt(i);
        }
        return true;
    }

    private bool Cures(BaseCharacterEntity user)
    {
        for (var i = 0; i < user.Buffs.Count; i++)
        {
            if (IsCured(user.Buffs[i]))
                return true;
        }
        return false;
    }

    private string[] Cured => cured ??= cureStatus.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    private bool IsCured(CharacterBuff entry) =>
        Cured.Length > 0
        && entry.type == BuffType.StatusEffect
        && GameInstance.StatusEffects.TryGetValue(entry.dataId, out var ailment)
        && Array.IndexOf(Cured, ailment.Id) >= 0;
}
