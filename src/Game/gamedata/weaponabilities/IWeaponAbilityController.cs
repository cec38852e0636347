namespace Torvane;

/// <summary>Knows what the weapon in hand can do besides.</summary>
public partial interface IWeaponAbilityController
{
    BaseWeaponAbility? WeaponAbility { get; }

    WeaponAbilityState WeaponAbilityState { get; }
}
