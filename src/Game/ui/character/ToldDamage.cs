namespace Torvane;

/// <summary>What screens say of somebody's blows: what a common foe loses to one.</summary>
public static class ToldDamage
{
    // As the hit boxes of foes say: blades find their heads, and arrows their bodies.
    private const float ByBlade = 1.5f;
    private const float ByArrow = 1.4f;

    /// <param name="takesArrow">The next one counts, too.</param>
    public static Dictionary<DamageElement, MinMaxFloat>? Of(
        ICharacterData? character, Dictionary<DamageElement, MinMaxFloat>? damages, bool isLeftHand = false, bool takesArrow = true)
    {
        if (damages is null || character is null)
            return damages;
        var weapon = (isLeftHand ? character.EquipWeapons.leftHand : character.EquipWeapons.rightHand).GetWeaponItem();
        var rate = weapon?.WeaponType?.DamageInfo.damageType == DamageType.Missile ? ByArrow : ByBlade;
        rate *= (character as BaseCharacterEntity)?.TierRateAgainst(0) ?? 1;
        Dictionary<DamageElement, MinMaxFloat> sum = new(damages);
        if (takesArrow && weapon is WeaponItem { WeaponType: { } type } shooting)
            GameDataHelpers.CombineDamages(sum, character.FindAmmoDamages(type.RequireAmmoType, shooting.Tier));
        return sum.ToDictionary(entry => entry.Key, entry => entry.Value * rate);
    }
}
