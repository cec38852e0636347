/*
 * Keeps a list in step with the player's bag: enabling fills it and subscribes to the player
 * entity's change event, and each change rebuilds the list through UpdateData.
 */
using Engine.Net;

namespace Torvane;

/// <summary>Things that the player carries; the list follows every change of the bag.</summary>
public abstract partial class UIOwnItems : UICharacterItems
{
    private BasePlayerCharacterEntity? followed;

    public void UpdateData(ICharacterData character)
    {
        inventoryType = InventoryType.NonEquipItems;
        UpdateData(character, character.NonEquipItems);
    }

    public void UpdateOwningCharacterData()
    {
        if (GameInstance.PlayingCharacter is { } character)
            UpdateData(character);
    }

    public void OnNonEquipItemsOperation(SyncListOperation operation, int index) => UpdateOwningCharacterData();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        UpdateOwningCharacterData();
        // Remembered so that OnDisabled unsubscribes from this same entity, even if the player's
        // entity is another by then.
        followed = GameInstance.PlayingCharacterEntity;
        followed?.onNonEquipItemsOperation += OnNonEquipItemsOperation;
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        followed?.onNonEquipItemsOperation -= OnNonEquipItemsOperation;
        followed = null;
    }
}
