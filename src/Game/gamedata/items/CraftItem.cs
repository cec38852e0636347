namespace Torvane;

/// <summary>A recipe that is carried out once.</summary>
public partial class CraftItem : UsableItem
{
    public ItemCraft itemCraft = new();

    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_BLUEPRINT);

    public ItemCraft ItemCraft => itemCraft;

    public override bool UseItem(BaseCharacterEntity characterEntity, int itemIndex, CharacterItem characterItem)
    {
        if (characterEntity is not BasePlayerCharacterEntity player || !player.IsServer)
            return false;
        if (!itemCraft.CanCraft(player, out var gameMessage))
            return Refuse(player, gameMessage);
        if (!TryTakeOne(player, itemIndex, characterItem))
            return false;
        itemCraft.CraftItem(player);
        return true;
    }
}
