namespace Torvane;

public partial class PotionItem : BuffGivingItem
{
    /// <summary>The id of a status effect that it takes away.</summary>
    public string cureStatus = "";

    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_POTION);

    public override void UseItem(BaseCharacterEntity characterEntity, int itemIndex, CharacterItem characterItem) =>
        TryDrink(characterEntity, itemIndex, characterItem);

    protected bool TryDrink(BaseCharacterEntity user, int itemIndex, CharacterItem item)
    {
        if (!TryTakeOne(user, itemIndex, item))
            return false;
        GiveBuff(user, item);
        for (var i = user.Buffs.Count - 1; i >= 0 && !string.IsNullOrWhiteSpace(cureStatus); i--)
        {
            var entry = user.Buffs[i];
            if (entry.type == BuffType.StatusEffect && GameInstance.StatusEffects.GetValueOrDefault(entry.dataId)?.Id == cureStatus)
                user.Buffs.RemoveAt(i);
        }
        return true;
    }
}
