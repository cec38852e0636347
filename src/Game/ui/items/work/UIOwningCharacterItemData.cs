namespace Torvane;

/// <summary>A place among the player's own things, whatever lies in it.</summary>
public struct UIOwningCharacterItemData(InventoryType inventoryType, int indexOfData)
{
    public static readonly UIOwningCharacterItemData None = new(InventoryType.NonEquipItems, -1);

    public InventoryType inventoryType = inventoryType;

    /// <summary>Hands need none.</summary>
    public int indexOfData = indexOfData;
}
