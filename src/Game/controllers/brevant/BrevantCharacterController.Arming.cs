namespace Torvane;

/// <summary>
/// Whoever has shot his last arrow while he plays by himself goes on with what else he carries ready, until he has found new
/// ones.
/// </summary>
public partial class BrevantCharacterController
{
    private const double LookAtArmsAgainDelay = 0.5;
    private const double LookAtToolAgainDelay = 3; // if the weapon can't come, he strikes with what he has
    private const int EnoughToShootAgain = 30;

    private double _nextLookAtArms;
    private bool _isDisarmed;
    private int? _setWithoutAmmo;
    private double _nextLookAtTool;
    private double _nextToolAdvice;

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
            _setWithoutAmmo = character.EquipWeaponSet;
            DrawOtherWeapon(character);
        }
        else if (_setWithoutAmmo is { } set && HasFoundEnough(character, set))
        {
            _setWithoutAmmo = null;
            TakeInHand((byte)set);
        }
        _isDisarmed = isDisarmed;
        return !isDisarmed;
    }

    /// <summary>
    /// Whoever goes on from a boulder to a wolf still has his pickaxe in hand. A weapon that is ready comes by itself; he is told of one in his
    /// bag.
    /// </summary>
    /// <returns>Whether a weapon is on its way.</returns>
    private bool PutToolAway(BaseCharacterEntity foe)
    {
        var character = PlayingCharacterEntity!;
        if (Time.UnscaledNow < _nextLookAtTool || foe.Level <= character.Level - TooStrong || !IsTool(character.EquipWeapons.GetRightHandWeaponItem()?.WeaponType))
            return false;
        _nextLookAtTool = Time.UnscaledNow + LookAtToolAgainDelay;
        for (var i = 0; i < character.SelectableWeaponSets.Count; i++)
        {
            if (i == character.EquipWeaponSet || !IsForFights(character, character.SelectableWeaponSets[i].rightHand))
                continue;
            TakeInHand((byte)i);
            return true;
        }
        if (Time.UnscaledNow < _nextToolAdvice)
            return false;
        _nextToolAdvice = Time.UnscaledNow + AdviceAgainDelay;
        var weapon = character.NonEquipItems.Where(item => IsForFights(character, item))
            .MaxBy(item => item.GetWeaponItem().GetDamageAmount(item.level, 1).Value.max);
        if (weapon is not null)
            Tell(TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_TAKE_IN_HAND"), weapon.GetItem()!.Title));
        return false;
    }

    private void DrawOtherWeapon(BasePlayerCharacterEntity character)
    {
        for (var i = 0; i < character.SelectableWeaponSets.Count; i++)
        {
            if (i == character.EquipWeaponSet || !IsReady(character, character.SelectableWeaponSets[i].rightHand))
                continue;
            TakeInHand((byte)i);
            return;
        }
    }

    private static bool HasFoundEnough(BasePlayerCharacterEntity character, int set) =>
        set < character.SelectableWeaponSets.Count
        && character.SelectableWeaponSets[set].rightHand is var bow
        && character.CountAmmos(bow.GetWeaponItem()?.WeaponType?.RequireAmmoType, bow.GetItem()?.Tier ?? 0) >= EnoughToShootAgain;

    private static bool IsForFights(BasePlayerCharacterEntity character, CharacterItem item) =>
        IsReady(character, item) && !IsTool(item.GetWeaponItem()!.WeaponType);

    private static bool IsReady(BasePlayerCharacterEntity character, CharacterItem item) =>
        item.GetWeaponItem() is { } weapon && (weapon.MaxDurability <= 0 || item.durability > 0) && HasAmmo(character, item);

    private static bool HasAmmo(BasePlayerCharacterEntity character, CharacterItem item) =>
        item.GetWeaponItem() is not { WeaponType.RequireAmmoType: not null } || item.ammo > 0 || item.HasAmmoToReload(character);
}
