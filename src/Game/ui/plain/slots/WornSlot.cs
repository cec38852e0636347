/*
 * Mirrors one place of the playing character's equipment. SetHand or SetArmour says which place it
 * is; from then on Find looks the item up anew each time, and the slot keeps no copy of it. Drops
 * and clicks only call Inventory, and the picture follows when the character's equipment has
 * changed.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>A hand, or a place for one kind of armour.</summary>
public sealed class WornSlot : PlainSlot
{
    [Authored] private Label hint = null!;

    private InventoryType type;
    private ArmorType? armorType;
    private byte number;

    /// <summary>
    /// Asks the character and not the icon, as the base does: an item without a picture still
    /// counts as lying here.
    /// </summary>
    public override bool IsEmpty => Find(out _) is null;

    public void SetHand(bool isLeft, string name)
    {
        type = isLeft ? InventoryType.EquipWeaponLeft : InventoryType.EquipWeaponRight;
        hint.Text = name;
    }

    public void SetArmour(ArmorType newArmorType, byte newNumber)
    {
        (type, armorType, number) = (InventoryType.EquipItems, newArmorType, newNumber);
        hint.Text = newArmorType.Title;
    }

    public void TakeOff(int to = -1)
    {
        if (Find(out var index) is not null)
            Inventory.TakeOff(type, index, to);
    }

    protected override void OnFrame()
    {
        var item = Find(out _);
        Show(item?.GetItem()?.Icon, 0);
        hint.GameObject.SetActive(item is null);
    }

    /// <summary>
    /// The base calls this only while IsEmpty is false, so Find has an item and there is a player.
    /// </summary>
    protected override (string Title, string Text) Describe() =>
        ItemTexts.Describe(Find(out _)!, GameInstance.PlayingCharacterEntity!, isWorn: true);

    protected override bool Take(PlainSlot source)
    {
        if (source is not ItemSlot { Item: { } item } from)
            return false;
        // An armour place wants exactly its own type, and what isn't armour gives null and fails.
        // A hand turns away only armour.
        if (type == InventoryType.EquipItems ? item.GetArmorItem()?.ArmorType != armorType : item.GetArmorItem() is not null)
            return false;
        if (type == InventoryType.EquipItems)
            Inventory.Wear(from.Index);
        else
            Inventory.WearInHand(from.Index, type == InventoryType.EquipWeaponLeft);
        return true;
    }

    protected override void Use() => TakeOff();

    protected override void OpenMenu() => TakeOff();

    /// <summary>
    /// For armour, index is the position in EquipItems, which needn't equal number; for a hand it
    /// stays 0.
    /// </summary>
    private CharacterItem? Find(out int index)
    {
        index = 0;
        if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists())
            return null;
        if (type != InventoryType.EquipItems)
        {
            var hand = type == InventoryType.EquipWeaponLeft ? player.EquipWeapons.leftHand : player.EquipWeapons.rightHand;
            return hand.NotEmptySlot() ? hand : null;
        }
        for (; index < player.EquipItems.Count; index++)
        {
            var item = player.EquipItems[index];
            if (item.equipSlotIndex == number && item.GetArmorItem()?.ArmorType == armorType)
                return item;
        }
        return null;
    }
}
