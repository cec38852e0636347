using Engine.Storage;
using Torvane;

namespace Brevant;

/// <summary>What takes both hands puts the shield into the bag. With the next weapon for one hand it comes back, also after a night's sleep.</summary>
public sealed class ShieldReturns : Component
{
    private BasePlayerCharacterEntity? owner;
    private byte set;
    private CharacterItem right = CharacterItem.Empty;
    private CharacterItem left = CharacterItem.Empty;

    protected override void OnFrame()
    {
        if (GameInstance.PlayingCharacterEntity is not { EquipWeapons: { } hands } player || !player.Exists())
            return;
        if (owner == player && set == player.EquipWeaponSet && right.id != hands.rightHand.id && hands.leftHand.IsEmptySlot())
            OnWeaponChange(player, hands.rightHand.GetWeaponItem());
        (owner, set, right, left) = (player, player.EquipWeaponSet, hands.rightHand, hands.leftHand);
    }

    // Whoever takes a tool will soon have his weapon again.
    private void OnWeaponChange(BasePlayerCharacterEntity player, IWeaponItem? weapon)
    {
        var key = $"ShieldAside{player.Id}";
        if (weapon is null || Tools.IsTool(weapon.WeaponType))
            return;
        if (weapon.GetEquipType() != WeaponItemEquipType.TwoHand)
            TakeBack(player, key);
        else if (left.GetShieldItem() is not null)
            Preferences.SetString(key, left.id);
    }

    private static void TakeBack(BasePlayerCharacterEntity player, string key)
    {
        var id = Preferences.GetString(key);
        if (id.Length == 0)
            return;
        Preferences.Delete(key);
        for (var i = 0; i < player.NonEquipItems.Count; i++)
        {
            if (player.NonEquipItems[i].id != id)
                continue;
            GameInstance.ClientInventoryHandlers?.RequestEquipItem(
                i, InventoryType.EquipWeaponLeft, player.EquipWeaponSet, ClientInventoryActions.ResponseEquipArmor, ClientInventoryActions.ResponseEquipWeapon);
            return;
        }
    }
}
