/*
 * Defines addition, scaling by a number and field-by-field multiplication for CharacterStats. Each
 * operator works on its own copy of the left operand, so the caller's value is unchanged, and then
 * passes that copy by reference to a hook in GameExtensionInstance. A field that neither the
 * operator nor its hook handles silently keeps the value of the left operand. A new stat therefore
 * needs a line in all three operators or in all three hook handlers.
 */
namespace Torvane;

// The first four fields and the speed cap are the business of the hooks in GameExtensionInstance.
public partial struct CharacterStats
{
    /// <summary>
    /// Sums increases from several sources; adding Empty leaves these fields as they are.
    /// </summary>
    public static CharacterStats operator +(CharacterStats a, CharacterStats b)
    {
        a.hp += b.hp;
        a.hpRecovery += b.hpRecovery;
        a.hpLeechRate += b.hpLeechRate;
        a.mp += b.mp;
        a.mpRecovery += b.mpRecovery;
        a.mpLeechRate += b.mpLeechRate;
        a.stamina += b.stamina;
        a.staminaRecovery += b.staminaRecovery;
        a.staminaLeechRate += b.staminaLeechRate;
        a.food += b.food;
        a.water += b.water;
        a.accuracy += b.accuracy;
        a.evasion += b.evasion;
        a.criRate += b.criRate;
        a.criDmgRate += b.criDmgRate;
        a.blockRate += b.blockRate;
        a.blockDmgRate += b.blockDmgRate;
        a.moveSpeed += b.moveSpeed;
        a.atkSpeed += b.atkSpeed;
        a.weightLimit += b.weightLimit;
        a.slotLimit += b.slotLimit;
        a.goldRate += b.goldRate;
        a.expRate += b.expRate;
        a.itemDropRate += b.itemDropRate;
        a.jumpHeight += b.jumpHeight;
        a.headDamageAbsorbs += b.headDamageAbsorbs;
        a.bodyDamageAbsorbs += b.bodyDamageAbsorbs;
        a.fallDamageAbsorbs += b.fallDamageAbsorbs;
        a.gravityRate += b.gravityRate;
        a.damageGenerateShieldPointRate += b.damageGenerateShieldPointRate;
        a.precision += b.precision;
        a.trueDamage += b.trueDamage;
        a.critResistance += b.critResistance;
        a.control += b.control;
        a.controlResistance += b.controlResistance;
        a.reflectDamage += b.reflectDamage;
        a.shareDamageToSummon += b.shareDamageToSummon;
        // Runs after the sums because the speed cap has to see the total: with the handler
        // registered, moveSpeed 6 + 7 gives 13 and is returned as 10.
        GameExtensionInstance.onAddCharacterStats?.Invoke(ref a, b);
        return a;
    }

    /// <summary>
    /// Scales every field by the same number, for instance to apply one increase several times.
    /// </summary>
    public static CharacterStats operator *(CharacterStats a, float multiplier)
    {
        a.hp *= multiplier;
        a.hpRecovery *= multiplier;
        a.hpLeechRate *= multiplier;
        a.mp *= multiplier;
        a.mpRecovery *= multiplier;
        a.mpLeechRate *= multiplier;
        a.stamina *= multiplier;
        a.staminaRecovery *= multiplier;
        a.staminaLeechRate *= multiplier;
        a.food *= multiplier;
        a.water *= multiplier;
        a.accuracy *= multiplier;
        a.evasion *= multiplier;
        a.criRate *= multiplier;
        a.criDmgRate *= multiplier;
        a.blockRate *= multiplier;
        a.blockDmgRate *= multiplier;
        a.moveSpeed *= multiplier;
        a.atkSpeed *= multiplier;
        a.weightLimit *= multiplier;
        a.slotLimit *= multiplier;
        a.goldRate *= multiplier;
        a.expRate *= multiplier;
        a.itemDropRate *= multiplier;
        a.jumpHeight *= multiplier;
        a.headDamageAbsorbs *= multiplier;
        a.bodyDamageAbsorbs *= multiplier;
        a.fallDamageAbsorbs *= multiplier;
        a.gravityRate *= multiplier;
        a.damageGenerateShieldPointRate *= multiplier;
        // The whole-number stats are cut toward zero, so 5 * 0.5 gives 2 and -5 * 0.5 gives -2.
        // The lost part doesn't come back: scaling that 2 by 2 gives 4, not 5. For the same reason
        // it can matter whether stats are added before or after scaling.
        a.precision = (int)(a.precision * multiplier);
        a.trueDamage = (int)(a.trueDamage * multiplier);
        a.critResistance = (int)(a.critResistance * multiplier);
        a.control = (int)(a.control * multiplier);
        a.controlResistance = (int)(a.controlResistance * multiplier);
        a.reflectDamage = (int)(a.reflectDamage * multiplier);
        a.shareDamageToSummon = (int)(a.shareDamageToSummon * multiplier);
        // The hook scales the fields left out above and then caps the speeds again, since a
        // multiplier above 1 can push them over the limit.
        GameExtensionInstance.onMultiplyCharacterStatsWithNumber?.Invoke(ref a, multiplier);
        return a;
    }

    /// <summary>
    /// Multiplies each field by its counterpart, which suits a right operand that holds rates. The
    /// product replaces the value and isn't added to it: hp 100 with a rate of 0.1 gives 10, not
    /// 110. A rate of 1 keeps a field and 0 wipes it, so multiplying by Empty gives zeros.
    /// </summary>
    public static CharacterStats operator *(CharacterStats a, CharacterStats b)
    {
        a.hp *= b.hp;
        a.hpRecovery *= b.hpRecovery;
        a.hpLeechRate *= b.hpLeechRate;
        a.mp *= b.mp;
        a.mpRecovery *= b.mpRecovery;
        a.mpLeechRate *= b.mpLeechRate;
        a.stamina *= b.stamina;
        a.staminaRecovery *= b.staminaRecovery;
        a.staminaLeechRate *= b.staminaLeechRate;
        a.food *= b.food;
        a.water *= b.water;
        a.accuracy *= b.accuracy;
        a.evasion *= b.evasion;
        a.criRate *= b.criRate;
        a.criDmgRate *= b.criDmgRate;
        a.blockRate *= b.blockRate;
        a.blockDmgRate *= b.blockDmgRate;
        a.moveSpeed *= b.moveSpeed;
        a.atkSpeed *= b.atkSpeed;
        a.weightLimit *= b.weightLimit;
        a.slotLimit *= b.slotLimit;
        a.goldRate *= b.goldRate;
        a.expRate *= b.expRate;
        a.itemDropRate *= b.itemDropRate;
        a.jumpHeight *= b.jumpHeight;
        a.headDamageAbsorbs *= b.headDamageAbsorbs;
        a.bodyDamageAbsorbs *= b.bodyDamageAbsorbs;
        a.fallDamageAbsorbs *= b.fallDamageAbsorbs;
        a.gravityRate *= b.gravityRate;
        a.damageGenerateShieldPointRate *= b.damageGenerateShieldPointRate;
        // Both sides are int from here on, so these rates can only be whole factors and no cast is
        // needed.
        a.precision *= b.precision;
        a.trueDamage *= b.trueDamage;
        a.critResistance *= b.critResistance;
        a.control *= b.control;
        a.controlResistance *= b.controlResistance;
        a.reflectDamage *= b.reflectDamage;
        a.shareDamageToSummon *= b.shareDamageToSummon;
        // As in the other operators, the hook comes last, so that it caps the finished products.
        GameExtensionInstance.onMultiplyCharacterStats?.Invoke(ref a, b);
        return a;
    }
}
