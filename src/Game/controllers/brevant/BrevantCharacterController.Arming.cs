namespace Torvane;

/// <summary>Whoever has shot his last arrow while he plays by himself goes on with what else he carries ready.</summary>
public partial class BrevantCharacterController
{
    private const double LookAtArmsAgainDelay = 0.5;

    private double _nextLookAtArms;
    private bool _isDisarmed;

    private bool IsArmed(BasePlayerCharacterEntity character)
    {
        if (Time.UnscaledNow < _nextLookAtArms)
            return !_isDisarmed;
        _nextLookAtArms = Time.UnscaledNow + LookAtArmsAgainDelay;
        var isLeftHand = _isLeftHandAttacking;
        var isDisarmed = !HasAmmo(character, character.GetAvailableWeapon(ref isLeftHand));
        if (isDisarmed)
        {
            IsOutOfAmmo(); // tells it
            if (!_isDisarmed)
                DropTarget();
            DrawOtherWeapon(character);
        }
        _isDisarmed = isDisarmed;
        return !isDisarmed;
    }

    private static void DrawOtherWeapon(BasePlayerCharacterEntity character)
    {
        for (var i = 0; i < character.SelectableWeaponSets.Count; i++)
        {
            if (i == character.EquipWeaponSet || !IsReady(character, character.SelectableWeaponSets[i].rightHand))
                continue;
            GameInstance.ClientInventoryHandlers?.RequestSwitchEquipWeaponSet(
                new RequestSwitchEquipWeaponSetMessage { equipWeaponSet = (byte)i }, ClientInventoryActions.ResponseSwitchEquipWeaponSet);
            return;
        }
    }

    private static bool IsReady(BasePlayerCharacterEntity character, CharacterItem item) =>
        item.GetWeaponItem() is { } weapon && (weapon.MaxDurability <= 0 || item.durability > 0) && HasAmmo(character, item);

    private static bool HasAmmo(BasePlayerCharacterEntity character, CharacterItem item) =>
        item.GetWeaponItem() is not { WeaponType.RequireAmmoType: not null } || item.ammo > 0 || item.HasAmmoToReload(character);
}
