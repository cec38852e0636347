namespace Torvane;

/// <summary>An item as it lies somewhere, and the level at which it is shown.</summary>
public struct UICharacterItemData(CharacterItem characterItem, int targetLevel, InventoryType inventoryType)
{
    public CharacterItem characterItem = characterItem;
    public int targetLevel = targetLevel;
    public InventoryType inventoryType = inventoryType;

    public UICharacterItemData(CharacterItem characterItem, InventoryType inventoryType)
        : this(characterItem, characterItem.level, inventoryType) { }

    public UICharacterItemData(BaseItem item, int targetLevel, InventoryType inventoryType)
        : this(CharacterItem.Create(item, targetLevel), targetLevel, inventoryType) { }
}
