namespace Torvane;

/// <summary>Its buff makes room for more.</summary>
public partial class BagItem : PotionItem
{
    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_BAG);

    public override void UseItem(BaseCharacterEntity characterEntity, int itemIndex, CharacterItem characterItem)
    {
        if (TryDrink(characterEntity, itemIndex, characterItem))
            characterEntity.FillEmptySlots(true);
    }
}
