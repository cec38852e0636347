namespace Torvane;

/// <summary>
/// Whoever has shot his last arrow while he plays by himself goes on with another weapon that he carries ready, until he has found new
/// ones. With a tool he only defends himself.
/// </summary>
internal sealed class EmptyQuiver
{
    private const double LookAgainDelay = 0.5;
    private const int EnoughToShootAgain = 30;

    private double _nextLook;
    private byte? _setWithoutAmmo;

    public bool IsLookDue => Time.UnscaledNow >= _nextLook;

    public bool IsDisarmed { get; private set; }

    public void Forget() => (IsDisarmed, _setWithoutAmmo) = (false, null);

    /// <returns>The weapon set that he goes on with, if it's another.</returns>
    public byte? Look(BasePlayerCharacterEntity character, bool isLeftHand, bool isHunted)
    {
        _nextLook = Time.UnscaledNow + LookAgainDelay;
        if (_setWithoutAmmo is { } set && HasFoundEnough(character, set))
        {
            (IsDisarmed, _setWithoutAmmo) = (false, null);
            return set == character.EquipWeaponSet ? null : set;
        }
        var held = character.GetAvailableWeapon(ref isLeftHand);
        var isOnlyDefence = _setWithoutAmmo is not null && Tools.IsTool(held.GetWeaponItem()?.WeaponType);
        IsDisarmed = !ReadyWeapons.HasAmmo(character, held) || isOnlyDefence && !isHunted;
        if (!IsDisarmed)
            return null;
        _setWithoutAmmo ??= character.EquipWeaponSet;
        return ReadyWeapons.FindOtherSet(character, ReadyWeapons.IsForFights);
    }

    private static bool HasFoundEnough(BasePlayerCharacterEntity character, byte set) =>
        set < character.SelectableWeaponSets.Count
        && character.SelectableWeaponSets[set].rightHand is var bow
        && character.CountAmmos(bow.GetWeaponItem()?.WeaponType?.RequireAmmoType, bow.GetItem()?.Tier ?? 0) >= EnoughToShootAgain;
}
