/*
 * Lets a weapon's type, damage and random bonuses be set by code. SetWeaponRandomBonus derives its
 * damage rolls from the damage amount, so SetPhysicalDamageAmount has to come before it.
 */
namespace Torvane;

// For tools that make weapons from tables.
public partial class WeaponItem
{
    public void SetWeaponType(WeaponType? newWeaponType) => weaponType = newWeaponType;

    public void SetPhysicalDamageAmount(DamageIncremental damage) => damageAmount = damage;

    /// <summary>What weapons usually roll, in place of all that this one could.</summary>
    /// <param name="m">How strong the bonuses are.</param>
    public void SetWeaponRandomBonus(int maxRandom, float m, bool addHPSteal, IReadOnlyCollection<DamageElement> elementSet)
    {
        // Read once here, so a later change of the damage doesn't alter the bonus.
        var (min, max) = (damageAmount.amount.baseAmount.min, damageAmount.amount.baseAmount.max);

        // In the flat bonuses m scales the bounds but not the chances: at m = 2 accuracy rolls
        // from 4 to 10, still with an apply rate of 0.2.
        RandomCharacterStats flat = default;
        if (addHPSteal)
        {
            (flat.minHpLeechRate, flat.maxHpLeechRate, flat.hpLeechRateApplyRate) = (0.002f * m, 0.02f * m, 0.1f);
            (flat.minMpLeechRate, flat.maxMpLeechRate, flat.mpLeechRateApplyRate) = (0.002f * m, 0.02f * m, 0.1f);
        }
        (flat.minAccuracy, flat.maxAccuracy, flat.accuracyApplyRate) = (2 * m, 5 * m, 0.2f);
        (flat.minCriRate, flat.maxCriRate, flat.criRateApplyRate) = (0.01f * m, 0.04f * m, 0.3f);
        (flat.minCriDmgRate, flat.maxCriDmgRate, flat.criDmgRateApplyRate) = (0.02f * m, 0.055f * m, 0.3f);
        (flat.minAtkSpeed, flat.maxAtkSpeed, flat.atkSpeedApplyRate) = (0.02f * m, 0.045f * m, 0.2f);

        // Rates have bounds of their own and no leech, whatever addHPSteal says.
        RandomCharacterStats rate = default;
        (rate.minAccuracy, rate.maxAccuracy, rate.accuracyApplyRate) = (0.003f * m, 0.085f * m, 0.2f);
        (rate.minCriRate, rate.maxCriRate, rate.criRateApplyRate) = (0.005f * m, 0.017f * m, 0.3f);
        (rate.minCriDmgRate, rate.maxCriDmgRate, rate.criDmgRateApplyRate) = (0.005f * m, 0.035f * m, 0.3f);
        (rate.minAtkSpeed, rate.maxAtkSpeed, rate.atkSpeedApplyRate) = (0.02f * m, 0.045f * m, 0.2f);

        // Each element gets its own entry. With base damage 30 to 60 and m = 1, minAmount runs
        // from 10 to about 10.34 and maxAmount from 20 to about 21.43; an empty elementSet leaves
        // no damage bonuses.
        SetRandomBonus(new ItemRandomBonus
        {
            maxRandomStatsAmount = maxRandom,
            randomDamageAmounts =
            [
                .. elementSet.Select(element => new DamageRandomAmount
                {
                    damageElement = element,
                    minAmount = new MinMaxFloat(min / 3 * m, min / 2.9f * m),
                    maxAmount = new MinMaxFloat(max / 3 * m, max / 2.8f * m),
                    applyRate = 0.3f,
                }),
            ],
            randomCharacterStats = flat,
            randomCharacterStatsRate = rate,
        });
    }
}
