namespace Torvane;

/// <summary>Its buff makes room for more.</summary>
public partial class PremiumBagItem : PremiumItem
{
    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_BAG);

    public override bool UseItem(BaseCharacterEntity characterEntity, int itemIndex, CharacterItem characterItem)
    {
        if (!base.UseItem(characterEntity, itemIndex, characterItem))
            return false;
        RefreshInventory(characterEntity).Forget();
        return true;
    }

    /// <summary>By then the buff counts, and the new room shows.</summary>
    public static async Task RefreshInventory(BaseCharacterEntity characterEntity)
    {
        await Wait.Milliseconds(1000);
        if (characterEntity.Exists())
            characterEntity.FillEmptySlots(true);
    }
}
