namespace Torvane;

public partial struct DamageRandomAmount
{
    public DamageElement? damageElement;

    /// <summary>The range from which the damage's minimum is drawn.</summary>
    public MinMaxFloat minAmount;

    /// <summary>The range from which the damage's maximum is drawn.</summary>
    public MinMaxFloat maxAmount;
    public float applyRate;

    public readonly bool Apply(SeededRandom random) => random.NextDouble() <= applyRate;

    public readonly DamageAmount GetRandomedAmount(SeededRandom random)
    {
        var min = GenericUtils.RandomFloat(random, minAmount.min, minAmount.max);
        var max = GenericUtils.RandomFloat(random, maxAmount.min, maxAmount.max);
        return new DamageAmount { damageElement = damageElement, amount = new MinMaxFloat { min = min, max = max } };
    }
}
