/*
 * Rolls whether an attribute is given and how much of it. Both methods draw from the caller's
 * random, so the order of calls matters for repeating a seed's result.
 */
namespace Torvane;

public partial struct AttributeRandomAmount
{
    public Attribute? attribute;
    public float minAmount;
    public float maxAmount;
    public float applyRate;

    /// <summary>
    /// A rate of 0.25 accepts a draw of 0.25 and refuses 0.26.
    /// </summary>
    public readonly bool Apply(SeededRandom random) => random.NextDouble() <= applyRate;

    public readonly AttributeAmount GetRandomedAmount(SeededRandom random) =>
        new() { attribute = attribute, amount = GenericUtils.RandomFloat(random, minAmount, maxAmount) };
}
