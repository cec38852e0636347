namespace Torvane;

/// <summary>Its buff makes room for more.</summary>
public partial class BagItem : PotionItem
{
    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_BAG);

    /// <summary>A second one of its kind would be gone, and make no room.</summary>
    public override bool CanHelp(BasePlayerCharacterEntity user, out UITextKeys why)
    {
        why = user.IndexOfBuff(BuffType.PotionBuff, DataId) >= 0 ? UITextKeys.UI_ERROR_NOTHING_TO_HEAL : UITextKeys.NONE;
        return why == UITextKeys.NONE;
    }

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
