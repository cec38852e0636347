namespace Torvane;

/// <summary>Takes another weapon in hand where the one there is of no use.</summary>
public partial class BrevantCharacterController
{
    private readonly EmptyQuiver _quiver = new();
    private readonly ToolInFight _toolInFight = new();

    private bool IsArmed(BasePlayerCharacterEntity character)
    {
        if (!_quiver.IsLookDue)
            return !_quiver.IsDisarmed;
        var wasDisarmed = _quiver.IsDisarmed;
        var isHunted = IsHunted(CloseFight);
        var next = _quiver.Look(character, _isLeftHandAttacking, isHunted);
        if (_quiver.IsDisarmed)
        {
            IsOutOfAmmo(); // tells it
            if (!wasDisarmed)
                DropTarget();
            if (next is null && !IsChangingWeapons && !TakeFromBag(character) && isHunted)
                next = ReadyWeapons.FindOtherSet(character, ReadyWeapons.IsReady);
        }
        if (next is { } set)
            TakeInHand(set);
        return !_quiver.IsDisarmed;
    }

    // Each bow takes arrows of its own, so another one may still have some.
    private static bool TakeFromBag(BasePlayerCharacterEntity character)
    {
        var index = ReadyWeapons.FindInBag(character);
        if (index >= 0)
            GameInstance.ClientInventoryHandlers?.RequestEquipItem(
                character, index, character.EquipWeaponSet, ClientInventoryActions.ResponseEquipArmor, ClientInventoryActions.ResponseEquipWeapon);
        return index >= 0;
    }

    /// <returns>Whether a weapon is on its way.</returns>
    private bool PutToolAway(BaseCharacterEntity foe)
    {
        var character = PlayingCharacterEntity!;
        if (foe.Level <= character.Level - TooStrong || _toolInFight.FindWeapon(character) is not { } set)
            return false;
        TakeInHand(set);
        return true;
    }
}
