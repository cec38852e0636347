/*
 * Decides by seeded chance whether a resistance bonus is granted and then draws its size; Apply
 * must come first, as both draw from one sequence.
 */
namespace Torvane;

public partial struct ResistanceRandomAmount
{
    public DamageElement? damageElement;
    public float minAmount;
    public float maxAmount;
    public float applyRate;

    /// <summary>
    /// A draw equal to the rate passes, so at 0.5 a draw of exactly 0.5 grants the bonus.
    /// </summary>
    public readonly bool Apply(SeededRandom random) => random.NextDouble() <= applyRate;

    public readonly ResistanceAmount GetRandomedAmount(SeededRandom random) =>
        new() { damageElement = damageElement, amount = GenericUtils.RandomFloat(random, minAmount, maxAmount) };
}
