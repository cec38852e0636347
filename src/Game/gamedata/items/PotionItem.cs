namespace Torvane;

public partial class PotionItem : BuffGivingItem
{
    /// <summary>The id of a status effect that it takes away.</summary>
    public string cureStatus = "";

    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_POTION);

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
