/*
 * Tells what kind of amount a combat text shows; a melee swing that meets nobody shows Miss with
 * an amount of 0.
 */
namespace Torvane;

public enum CombatAmountType
{
    Miss = 0,
    NormalDamage = 1,
    CriticalDamage = 2,
    BlockedDamage = 3,
    HpRecovery = 4,
    MpRecovery = 5,
    StaminaRecovery = 6,
    FoodRecovery = 7,
    WaterRecovery = 8,
    HpDecrease = 9,
    MpDecrease = 10,
    StaminaDecrease = 11,
    FoodDecrease = 12,
    WaterDecrease = 13,
    HpLeech = 14,
    MpLeech = 15,
    StaminaLeech = 16,
    TrueDamage = 17,
}
