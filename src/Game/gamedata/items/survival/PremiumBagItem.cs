/*
 * Starts an inventory refresh after the premium item's own use succeeds, sharing the refresh code
 * of BagItem.
 */
namespace Torvane;

/// <summary>Its buff makes room for more.</summary>
public partial class PremiumBagItem : PremiumItem
{
    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_BAG);

    public override bool UseItem(BaseCharacterEntity characterEntity, int itemIndex, CharacterItem characterItem)
    {
        if (!base.UseItem(characterEntity, itemIndex, characterItem))
            return false;
        // The task is not awaited, so UseItem can return true before the refresh has finished.
        RefreshInventory(characterEntity).Forget();
        return true;
    }

    public static Task RefreshInventory(BaseCharacterEntity characterEntity) => BagItem.RefreshInventory(characterEntity);
}
