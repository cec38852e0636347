/*
 * Moves the starting values of a monster back to level 1, so that growth up to defaultLevel ends
 * at the authored numbers. With a defaultLevel below 2 the properties return the authored fields,
 * otherwise a shifted copy made on first read and kept. BaseCharacter's level methods reach these
 * copies through the overrides. Set the level and the values before the first read, since a copy
 * isn't renewed afterwards.
 */
namespace Torvane;

// A monster of the default level is as strong as authored. From that level the growth is counted in both directions; its
// exceptions for single levels don't take part.
public partial class MonsterCharacter
{
    private CharacterStatsIncremental? adjustStats;
    private AttributeIncremental[]? adjustAttributes;
    private ResistanceIncremental[]? adjustResistances;
    private ArmorIncremental[]? adjustArmors;
    private DamageIncremental? adjustDamageAmount;
    private IncrementalMinMaxInt? adjustRandomExp;
    private IncrementalMinMaxInt? adjustRandomGold;

    /// <summary>
    /// At 1 the shift would be 0 anyway; at 0 or less it would be positive and raise the start,
    /// which this test prevents.
    /// </summary>
    private bool IsAuthoredForFirstLevel => defaultLevel < 2;

    /// <summary>
    /// The way from the default level back to level 1, so negative wherever it is used. For
    /// defaultLevel 10 it is -9: a base of 100 that grows by 5 starts at 55, and nine levels later
    /// is 100 again.
    /// </summary>
    private float Shift => 1 - defaultLevel;

    /// <summary>
    /// Only the getter is overridden, here and below. Setting still writes the field through the
    /// base class.
    /// </summary>
    public override CharacterStatsIncremental Stats
    {
        get => IsAuthoredForFirstLevel ? stats : adjustStats ??= new CharacterStatsIncremental
        {
            baseStats = stats.baseStats + stats.statsIncreaseEachLevel * Shift,
            statsIncreaseEachLevel = stats.statsIncreaseEachLevel,
        };
    }

    public override AttributeIncremental[] Attributes
    {
        get => IsAuthoredForFirstLevel ? attributes : adjustAttributes ??=
            [.. attributes.Select(entry => new AttributeIncremental { attribute = entry.attribute, amount = Adjust(entry.amount) })];
    }

    public override ResistanceIncremental[] Resistances
    {
        get => IsAuthoredForFirstLevel ? resistances : adjustResistances ??=
            [.. resistances.Select(entry => new ResistanceIncremental { damageElement = entry.damageElement, amount = Adjust(entry.amount) })];
    }

    public override ArmorIncremental[] Armors
    {
        get => IsAuthoredForFirstLevel ? armors : adjustArmors ??=
            [.. armors.Select(entry => new ArmorIncremental { damageElement = entry.damageElement, amount = Adjust(entry.amount) })];
    }

    public DamageIncremental DamageAmount => IsAuthoredForFirstLevel ? damageAmount : adjustDamageAmount ??= new DamageIncremental
    {
        damageElement = damageAmount.damageElement,
        amount = new IncrementalMinMaxFloat(
            damageAmount.amount.baseAmount + damageAmount.amount.amountIncreaseEachLevel * Shift, damageAmount.amount.amountIncreaseEachLevel),
    };

    public IncrementalMinMaxInt AdjustedRandomExp => IsAuthoredForFirstLevel ? randomExp : adjustRandomExp ??= Adjust(randomExp);

    public IncrementalMinMaxInt AdjustedRandomGold => IsAuthoredForFirstLevel ? randomGold : adjustRandomGold ??= Adjust(randomGold);

    /// <summary>
    /// Growth times Shift plus base, rounded once instead of twice.
    /// </summary>
    private IncrementalFloat Adjust(IncrementalFloat amount) =>
        new(MathF.FusedMultiplyAdd(amount.amountIncreaseEachLevel, Shift, amount.baseAmount), amount.amountIncreaseEachLevel);

    private IncrementalMinMaxInt Adjust(IncrementalMinMaxInt amount)
    {
        var increase = amount.amountIncreaseEachLevel;
        // The casts cut any fraction toward zero. With a base of 50 to 80, a growth of 4 to 6 and
        // defaultLevel 6, Shift is -5 and the start 30 to 50. A growth that is large against the
        // base gives a start below 0.
        var start = new MinMaxInt((int)(amount.baseAmount.min + increase.min * Shift), (int)(amount.baseAmount.max + increase.max * Shift));
        return new IncrementalMinMaxInt(start, increase);
    }
}
