namespace Torvane;

/// <summary>A recipe that is carried out once.</summary>
public partial class CraftItem : UsableItem
{
    public ItemCraft itemCraft = new();

    public override string TypeTitle => TitleOf(UIItemTypeKeys.UI_ITEM_TYPE_BLUEPRINT);

    public ItemCraft ItemCraft => itemCraft;
}
