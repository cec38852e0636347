/*
 * Shows what an item demands of its wearer, how it is held, and the set and sockets that belong to
 * it. ShowOrigins takes all of it from EquipmentItem, WeaponItem and ShieldItem, and hides the
 * parts that have nothing to tell.
 */
namespace Torvane;

// Who may wear it, and what else it brings.
public partial class UICharacterItem
{
    public UIEquipmentItemRequirement? uiRequirement;

    /// <summary>Seen if it does.</summary>
    public GameObject? bothHands;

    /// <summary>For who looks for a key to raise his shield with.</summary>
    public GameObject? blocksByItself;

    public UIEquipmentSet? uiEquipmentSet;
    public UIEquipmentSockets? uiEquipmentSockets;

    private void ShowOrigins()
    {
        var equipment = EquipmentItem;
        // One demand is enough: a level above 0, a class, a faction or an attribute.
        var asks = equipment is not null
            && (equipment.Requirement.level > 0 || equipment.Requirement.HasAvailableClasses() || equipment.Requirement.HasAvailableFactions()
                || equipment.RequireAttributeAmounts is { Count: > 0 });
        uiRequirement?.SetVisible(asks);
        if (asks)
            uiRequirement?.Data = equipment;

        bothHands?.SetActive(WeaponItem?.GetEquipType() == WeaponItemEquipType.TwoHand);
        blocksByItself?.SetActive(ShieldItem is not null);

        // A set without effects is treated as no set.
        var set = equipment?.EquipmentSet is { effects.Length: > 0 } found ? found : null;
        uiEquipmentSet?.SetVisible(set is not null);
        // The count comes from the character's caches and is 0 if they are missing or don't list
        // the set.
        if (set is not null)
            uiEquipmentSet?.Data = new(set, Character.GetCaches()?.EquipmentSets.GetValueOrDefault(set) ?? 0);

        var places = equipment?.MaxSocket ?? 0;
        uiEquipmentSockets?.SetVisible(places > 0);
        if (places < 1)
            return;
        uiEquipmentSockets?.Character = Character;
        uiEquipmentSockets?.Data = new(CharacterItem.Sockets, places);
    }
}
