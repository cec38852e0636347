namespace Torvane;

/// <summary>What screens say of somebody's blows: what a common foe loses to one.</summary>
public static class ToldDamage
{
    // As the hit boxes of foes say: blades find their heads, and arrows their bodies.
    private const float ByBlade = 1.5f;
    private const float ByArrow = 1.4f;

    /// <summary>In the middle.</summary>
    public static float OfBlow(ICharacterData character, EquipWeapons hands)
    {
        var blow = RangeOfBlow(character, hands);
        return (blow.min + blow.max) / 2;
    }

    /// <summary>With what he holds, or would hold. Two weapons take turns.</summary>
    public static MinMaxFloat RangeOfBlow(ICharacterData character, EquipWeapons hands)
    {
        var (sum, count) = (default(MinMaxFloat), 0);
        character.GetAllStats(
            true, true, true, onGetRightHandDamages: found => Add(found, false), onGetLeftHandDamages: found => Add(found, true), hands: hands);
        return sum * (1f / Math.Max(count, 1));

        void Add(Dictionary<DamageElement, MinMaxFloat> found, bool isLeftHand)
        {
            (sum, count) = (sum + GameDataHelpers.GetSumDamages(Of(character, found, isLeftHand, hands: hands)!), count + 1);
        }
    }

    /// <param name="takesArrow">The next one counts, too.</param>
    /// <param name="hands">What he would hold in place of what he holds.</param>
    public static Dictionary<DamageElement, MinMaxFloat>? Of(
        ICharacterData? character, Dictionary<DamageElement, MinMaxFloat>? damages, bool isLeftHand = false, bool takesArrow = true, EquipWeapons? hands = null)
    {
        if (damages is null || character is null)
            return damages;
        hands ??= character.EquipWeapons;
        var weapon = (isLeftHand ? hands.leftHand : hands.rightHand).GetWeaponItem();
        var rate = weapon?.WeaponType?.DamageInfo.damageType == DamageType.Missile ? ByArrow : ByBlade;
        rate *= (character as BaseCharacterEntity)?.TierRateWith(hands) ?? 1;
        Dictionary<DamageElement, MinMaxFloat> sum = new(damages);
        if (takesArrow && weapon is WeaponItem { WeaponType: { } type } shooting)
            GameDataHelpers.CombineDamages(sum, character.FindAmmoDamages(type.RequireAmmoType, shooting.Tier));
        return sum.ToDictionary(entry => entry.Key, entry => entry.Value * rate);
    }
}
