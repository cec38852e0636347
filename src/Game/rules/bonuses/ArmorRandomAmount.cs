/*
 * Decides by seeded chance whether an armor bonus is granted and how large it is; Apply is asked
 * first and GetRandomedAmount only after it passes, because both draw from one sequence.
 */
namespace Torvane;

public partial struct ArmorRandomAmount
{
    public DamageElement? damageElement;
    public float minAmount;
    public float maxAmount;
    public float applyRate;

    /// <summary>
    /// A draw equal to the rate still passes: at 0.25, draws of 0.2 and 0.25 pass and 0.3 fails.
    /// </summary>
    public readonly bool Apply(SeededRandom random) => random.NextDouble() <= applyRate;

    public readonly ArmorAmount GetRandomedAmount(SeededRandom random) =>
        new() { damageElement = damageElement, amount = GenericUtils.RandomFloat(random, minAmount, maxAmount) };
}
