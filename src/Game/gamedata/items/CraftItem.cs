/*
 * Checks the recipe before the item is taken, so a refused craft costs nothing. The use is carried
 * out on the server and for players only.
 */
namespace Torvane;

/// <summary>A recipe that is carried out once.</summary>
public partial class CraftItem : UsableItem
{
    public ItemCraft itemCraft = new();

    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_BLUEPRINT);

    public ItemCraft ItemCraft => itemCraft;

    public override bool CanHelp(BasePlayerCharacterEntity user, out UITextKeys why) => itemCraft.CanCraft(user, out why);

    public override bool UseItem(BaseCharacterEntity characterEntity, int itemIndex, CharacterItem characterItem)
    {
        if (characterEntity is not BasePlayerCharacterEntity player || !player.IsServer)
            return false;
        if (!CanHelp(player, out var why))
            return Refuse(player, why);
        if (!TryTakeOne(player, itemIndex, characterItem))
            return false;
        // Comes after TryTakeOne, so that a failed take can't leave the player with a crafted
        // result.
        itemCraft.CraftItem(player);
        return true;
    }
}
