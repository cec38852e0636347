namespace Torvane;

/// <summary>
/// Whoever has shot his last arrow while he plays by himself goes on with what else he carries ready, until he has found new
/// ones.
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
    public byte? Look(BasePlayerCharacterEntity character, bool isLeftHand)
    {
        _nextLook = Time.UnscaledNow + LookAgainDelay;
        IsDisarmed = !ReadyWeapons.HasAmmo(character, character.GetAvailableWeapon(ref isLeftHand));
        if (IsDisarmed)
        {
            _setWithoutAmmo = character.EquipWeaponSet;
            return ReadyWeapons.FindOtherSet(character, ReadyWeapons.IsReady);
        }
        if (_setWithoutAmmo is not { } set || !HasFoundEnough(character, set))
            return null;
        _setWithoutAmmo = null;
        return set;
    }

    private static bool HasFoundEnough(BasePlayerCharacterEntity character, byte set) =>
        set < character.SelectableWeaponSets.Count
        && character.SelectableWeaponSets[set].rightHand is var bow
        && character.CountAmmos(bow.GetWeaponItem()?.WeaponType?.RequireAmmoType, bow.GetItem()?.Tier ?? 0) >= EnoughToShootAgain;
}
