namespace Torvane;

public partial class PotionItem : BuffGivingItem
{
    /// <summary>The id of a status effect that it takes away.</summary>
    public string cureStatus = "";

    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_POTION);

    /// <summary>Whether it would only heal, at once, what is whole.</summary>
    public bool IsWastedOn(BaseCharacterEntity character, int level)
    {
        var (hp, mp, stamina) = (buff.recoveryHp.GetAmount(level), buff.recoveryMp.GetAmount(level), buff.recoveryStamina.GetAmount(level));
        return hp + mp + stamina > 0
            && buff.duration.GetAmount(level) <= 0
            && buff.recoveryFood.GetAmount(level) <= 0
            && buff.recoveryWater.GetAmount(level) <= 0
            && string.IsNullOrWhiteSpace(cureStatus)
            && (hp <= 0 || character.CurrentHp >= character.MaxHp)
            && (mp <= 0 || character.CurrentMp >= character.MaxMp)
            && (stamina <= 0 || character.CurrentStamina >= character.MaxStamina);
    }

    public override bool UseItem(BaseCharacterEntity characterEntity, int itemIndex, CharacterItem characterItem)
    {
        if (!TryTakeOne(characterEntity, itemIndex, characterItem))
            return false;
        GiveBuff(characterEntity, characterItem);
        for (var i = characterEntity.Buffs.Count - 1; i >= 0 && !string.IsNullOrWhiteSpace(cureStatus); i--)
        {
            var entry = characterEntity.Buffs[i];
            if (entry.type == BuffType.StatusEffect && GameInstance.StatusEffects.GetValueOrDefault(entry.dataId)?.Id == cureStatus)
                characterEntity.Buffs.RemoveAt(i);
        }
        return true;
    }
}
