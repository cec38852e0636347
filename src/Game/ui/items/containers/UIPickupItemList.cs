using System.Globalization;

namespace Torvane;

/// <summary>What lies on the ground around the player.</summary>
public partial class UIPickupItemList : UICharacterItems
{
    /// <summary>A click takes at once.</summary>
    public bool pickUpOnSelect;

    private bool readyToPickUp;

    public void UpdateData(IList<CharacterItem> characterItems)
    {
        inventoryType = InventoryType.Unknow;
        readyToPickUp = false;
        UpdateData(GameInstance.PlayingCharacter, characterItems);
        readyToPickUp = true;
    }

    /// <summary>For a button.</summary>
    public void OnClickPickUpSelectedItem()
    {
        if (uint.TryParse(CacheSelectionManager.SelectedUI?.CharacterItem.id, CultureInfo.InvariantCulture, out var objectId))
            GameInstance.PlayingCharacterEntity?.CallServerPickup(objectId);
    }

    /// <summary>For a button.</summary>
    public void OnClickPickupNearbyItems() => GameInstance.PlayingCharacterEntity?.CallServerPickupNearbyItems();

    public override void OnSelect(UICharacterItem ui)
    {
        base.OnSelect(ui);
        if (!pickUpOnSelect || !readyToPickUp)
            return;
        OnClickPickUpSelectedItem();
        CacheSelectionManager.DeselectSelectedUI(); // so that the next click asks again for what was refused
    }
}
