/*
 * Declares the fields that the operators of this struct and the hooks in GameExtensionInstance
 * combine. The same type serves as a total, an increase or a rate, and nothing in the value tells
 * which, so callers must keep them apart.
 */
namespace Torvane;

/// <summary>All numeric stats of a character, or an increase or rate of them.</summary>
public partial struct CharacterStats
{
    /// <summary>
    /// The default value, with zero in every field. It is neutral for addition but not for
    /// multiplication, where it wipes the other operand.
    /// </summary>
    public static readonly CharacterStats Empty;

    public float bonusHP;
    public float bonusMP;
    public float regenHP;
    public float regenMP;
    public float hp;
    public float hpRecovery;
    public float hpLeechRate;
    public float mp;
    public float mpRecovery;
    public float mpLeechRate;
    public float stamina;
    public float staminaRecovery;
    public float staminaLeechRate;
    public float food;
    public float water;
    public float accuracy;
    public float evasion;
    public float criRate;
    public float criDmgRate;
    public float blockRate;
    public float blockDmgRate;
    public float moveSpeed;
    public float atkSpeed;
    public float weightLimit;
    public float slotLimit;
    public float goldRate;
    public float expRate;
    public float itemDropRate;
    public float jumpHeight;
    public float headDamageAbsorbs;
    public float bodyDamageAbsorbs;
    public float fallDamageAbsorbs;
    public float gravityRate;
    public float damageGenerateShieldPointRate;
    /// <summary>
    /// From here on the stats are int, so scaling them by a float drops the fraction.
    /// </summary>
    public int precision;
    public int trueDamage;
    public int critResistance;
    public int control;
    public int controlResistance;
    public int reflectDamage;
    public int shareDamageToSummon;
}
