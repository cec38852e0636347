namespace Torvane;

/// <summary>Its buff makes room for more.</summary>
public partial class PremiumBagItem : PremiumItem
{
    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_BAG);

    public override void UseItem(BaseCharacterEntity characterEntity, int itemIndex, CharacterItem characterItem)
    {
        if (TryUse(characterEntity, itemIndex, characterItem))
            characterEntity.FillEmptySlots(true);
    }
}
