/*
 * Rolls an item's random bonuses in the constructor, after which the properties give the results.
 * The constructor seeds one random, shuffles a list of steps with it and runs them until the
 * item's cap is reached. Steps for attributes, resistances, armors, damages and skills go through
 * Roll, which fills a table, and those for character stats through RandomCharacterStats. All of
 * them share the random and the count in _appliedAmount, so adding, removing or moving a draw
 * changes what existing seeds give.
 */
namespace Torvane;

/// <summary>
/// What one equipment item rolled. Only its seed and version are stored and sent, so every peer must draw the same
/// numbers in the same order, now and later.
/// </summary>
public partial class ItemRandomBonusCache
{
    private readonly ItemRandomBonus _randomBonus;
    /// <summary>
    /// Counts granted bonuses across all steps, not per step; a refused entry leaves it alone.
    /// </summary>
    private int _appliedAmount;
    private CharacterStats stats;
    private CharacterStats statsRate;

    public ItemRandomBonusCache(IEquipmentItem equipmentItem, int randomSeed, byte version)
    {
        DataId = equipmentItem.DataId;
        RandomSeed = randomSeed;
        Version = version;
        _randomBonus = equipmentItem.RandomBonus;
        var random = new SeededRandom(randomSeed);
        // The order in this list is the starting point of the shuffle, so it decides the outcome
        // just as the seed does.
        List<Action<SeededRandom>> steps =
        [
            RandomAttributeAmounts,
            RandomAttributeAmountRates,
            RandomResistanceAmounts,
            RandomArmorAmounts,
            RandomDamageAmounts,
            RandomSkillLevels,
            own => RandomCharacterStats(own, false),
            own => RandomCharacterStats(own, true),
        ];
        // Version 0 shuffles eight steps and other versions ten. Adding the two rate steps to
        // version 0 would reshuffle items that exist already.
        if (version != 0)
        {
            steps.Add(RandomArmorAmountRates);
            steps.Add(RandomDamageAmountRates);
        }
        GenericUtils.Shuffle(steps, random);
        foreach (var step in steps)
        {
            // Asked before each step, so a full item starts no further step and draws nothing
            // more.
            if (IsReachedMaxRandomStatsAmount())
                break;
            step(random);
        }
    }

    public int DataId { get; }

    public int RandomSeed { get; }

    public byte Version { get; }

    public CharacterStats CharacterStats => stats;

    public CharacterStats CharacterStatsRate => statsRate;

    /// <summary>
    /// Filled during construction, which works because property initializers run before the
    /// constructor's body. Callers get the live table, and the cache manager shares this object, so
    /// a change made by one is seen by others.
    /// </summary>
    public Dictionary<Attribute, float> AttributeAmounts { get; } = [];

    public Dictionary<Attribute, float> AttributeAmountRates { get; } = [];

    public Dictionary<DamageElement, float> ResistanceAmounts { get; } = [];

    public Dictionary<DamageElement, float> ArmorAmounts { get; } = [];

    public Dictionary<DamageElement, float> ArmorAmountRates { get; } = [];

    public Dictionary<DamageElement, MinMaxFloat> DamageAmounts { get; } = [];

    public Dictionary<DamageElement, MinMaxFloat> DamageAmountRates { get; } = [];

    public Dictionary<BaseSkill, int> SkillLevels { get; } = [];

    /// <summary>
    /// With a cap of 3 this turns true at the third bonus; with 0 or a negative cap it stays false.
    /// </summary>
    public bool IsReachedMaxRandomStatsAmount() =>
        _randomBonus.maxRandomStatsAmount > 0 && _appliedAmount >= _randomBonus.maxRandomStatsAmount;

    private void RandomAttributeAmounts(SeededRandom random) =>
        Roll(_randomBonus.randomAttributeAmounts, random, AttributeAmounts, AddAttribute);

    private void RandomAttributeAmountRates(SeededRandom random) =>
        Roll(_randomBonus.randomAttributeAmountRates, random, AttributeAmountRates, AddAttribute);

    private void RandomResistanceAmounts(SeededRandom random) =>
        Roll(
            _randomBonus.randomResistanceAmounts,
            random,
            ResistanceAmounts,
            static (entry, own, table) =>
                entry.Apply(own) && GameDataHelpers.CombineResistances(table, GameDataHelpers.ToKeyValuePair(entry.GetRandomedAmount(own), 1)) is not null
        );

    private void RandomArmorAmounts(SeededRandom random) => Roll(_randomBonus.randomArmorAmounts, random, ArmorAmounts, AddArmor);

    private void RandomArmorAmountRates(SeededRandom random) =>
        Roll(_randomBonus.randomArmorAmountRates, random, ArmorAmountRates, AddArmor);

    private void RandomDamageAmounts(SeededRandom random) =>
        Roll(_randomBonus.randomDamageAmounts, random, DamageAmounts, AddDamage);

    private void RandomDamageAmountRates(SeededRandom random) =>
        Roll(_randomBonus.randomDamageAmountRates, random, DamageAmountRates, AddDamage);

    private void RandomSkillLevels(SeededRandom random) =>
        Roll(
            _randomBonus.randomSkillLevels,
            random,
            SkillLevels,
            static (entry, own, table) =>
                entry.Apply(own) && GameDataHelpers.CombineSkills(table, GameDataHelpers.ToKeyValuePair(entry.GetRandomedAmount(own), 1)) is not null
        );

    /// <summary>
    /// The combined result is only compared with null, so the amount has to land in the table that
    /// is passed in. Apply comes first and spares the amount's draw when it fails.
    /// </summary>
    private static bool AddAttribute(AttributeRandomAmount entry, SeededRandom random, Dictionary<Attribute, float> table) =>
        entry.Apply(random) && GameDataHelpers.CombineAttributes(table, GameDataHelpers.ToKeyValuePair(entry.GetRandomedAmount(random), 1)) is not null;

    private static bool AddArmor(ArmorRandomAmount entry, SeededRandom random, Dictionary<DamageElement, float> table) =>
        entry.Apply(random) && GameDataHelpers.CombineArmors(table, GameDataHelpers.ToKeyValuePair(entry.GetRandomedAmount(random), 1)) is not null;

    private static bool AddDamage(DamageRandomAmount entry, SeededRandom random, Dictionary<DamageElement, MinMaxFloat> table) =>
        entry.Apply(random) && GameDataHelpers.CombineDamages(table, GameDataHelpers.ToKeyValuePair(entry.GetRandomedAmount(random), 1)) is not null;

    /// <summary>
    /// Offers each entry one chance in array order; a null array counts as empty. A refused entry
    /// is passed over without being counted, and the loop ends as soon as a granted one fills the
    /// cap.
    /// </summary>
    private void Roll<TEntry, TTable>(
        TEntry[]? entries,
        SeededRandom random,
        TTable table,
        Func<TEntry, SeededRandom, TTable, bool> rollEntry
    )
    {
        foreach (var entry in entries ?? [])
        {
            if (!rollEntry(entry, random, table))
                continue;
            _appliedAmount++;
            if (IsReachedMaxRandomStatsAmount())
                return;
        }
    }

    private void RandomCharacterStats(SeededRandom random, bool isRate)
    {
        // Points at the field itself, so the assignment at the end reaches stats or statsRate.
        ref var target = ref isRate ? ref statsRate : ref stats;
        var rolled = target;
        var ranges = isRate ? _randomBonus.randomCharacterStatsRate : _randomBonus.randomCharacterStats;
        List<StatRoll> rolls = [.. statRolls];
        // Version 0 keeps the table's order and makes no shuffle draws here; other versions
        // shuffle their own copy.
        if (Version != 0)
            GenericUtils.Shuffle(rolls, random);
        foreach (var roll in rolls)
        {
            if (IsReachedMaxRandomStatsAmount())
                break;
            if (roll(ranges, random, ref rolled))
                _appliedAmount++;
        }
        // Runs even if the loop stopped at the cap. Handlers share the random and may alter the
        // stats and the count, so this has to come before the result is stored and can affect
        // later steps.
        GameExtensionInstance.onRandomCharacterStats?.Invoke(random, _randomBonus, isRate, ref rolled, ref _appliedAmount);
        target = rolled;
    }
}
