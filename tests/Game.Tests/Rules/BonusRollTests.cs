/*
 * Pins down which bonuses ItemRandomBonusCache rolls from a seed, a version and a limit. The
 * constructor gives a ring one set of possible bonuses, the tests adjust it and roll, and Describe
 * turns a roll into text that can be compared with the expected figures. xUnit creates the class
 * anew for each case, so changes to the ring don't reach other cases.
 */
using Attribute = Torvane.Attribute;

namespace Rules;

/// <summary>
/// Only the seed of an item is stored and sent, so what it rolled may never change. The figures were worked out apart
/// from this program.
/// </summary>
public class BonusRollTests : GameTest
{
    private readonly ArmorItem ring = new() { Name = "Ring" };

    public BonusRollTests()
    {
        var (strength, agility) = (MakeAttribute("Strength"), MakeAttribute("Agility"));
        var fire = Make<DamageElement>("Fire");
        // Strength is listed twice among the amounts, and both rolls add up: seed 42 in version 1
        // gives 13.599625, more than the 10 that one entry can reach. The order and ranges of the
        // entries belong to the expected figures, so changing them here calls for new ones.
        ring.randomBonus = new()
        {
            randomAttributeAmounts = [Points(strength), Points(agility), Points(strength)],
            randomAttributeAmountRates = [new() { attribute = strength, minAmount = 0.01f, maxAmount = 0.1f, applyRate = 0.5f }],
            randomResistanceAmounts = [new() { damageElement = fire, minAmount = 0.01f, maxAmount = 0.1f, applyRate = 0.5f }],
            randomArmorAmounts = [new() { damageElement = fire, minAmount = 1, maxAmount = 5, applyRate = 0.5f }],
            randomArmorAmountRates = [new() { damageElement = fire, minAmount = 0.1f, maxAmount = 0.2f, applyRate = 0.5f }],
            randomDamageAmounts = [new() { damageElement = fire, minAmount = new(1, 3), maxAmount = new(4, 8), applyRate = 0.5f }],
            randomDamageAmountRates = [new() { damageElement = fire, minAmount = new(0.1f, 0.2f), maxAmount = new(0.3f, 0.4f), applyRate = 0.5f }],
            randomSkillLevels = [new() { skill = Make<Skill>("Strike"), minLevel = 1, maxLevel = 4, applyRate = 0.5f }],
            randomCharacterStats = new()
            {
                minHp = 10,
                maxHp = 50,
                hpApplyRate = 1,
                minCriRate = 0.01f,
                maxCriRate = 0.05f,
                criRateApplyRate = 0.5f,
                minPrecision = 3,
                maxPrecision = 5,
                precisionApplyRate = 0.5f,
            },
            randomCharacterStatsRate = new() { minHp = 0.05f, maxHp = 0.2f, hpApplyRate = 0.5f },
        };

        // At a rate of 0.7 an entry can also fail: seed -7 gives Agility before Strength, as only
        // the second Strength entry applied.
        static AttributeRandomAmount Points(Attribute attribute) =>
            new() { attribute = attribute, minAmount = 1, maxAmount = 10, applyRate = 0.7f };
    }

    [Theory]
    [InlineData(42, 0, 0, "Strength 5.1999683, Agility 3.3422017, Strength% 0.07851255, Fire resistance 0.03315893, hp 30.636536, critical 0.04191237, precision 4, hp% 0.07282896")]
    [InlineData(42, 1, 0, "Strength 13.599625, Strength% 0.043549053, Fire resistance 0.015739579, Fire armour% 0.14369507, hp 35.138546, precision 4")]
    [InlineData(-7, 1, 0, "Agility 3.7886999, Strength 2.747755, Strength% 0.014249878, Fire armour% 0.19323158, Fire damage 2.592303~7.5364065, hp 44.799522, precision 4, hp% 0.08349933")]
    [InlineData(int.MinValue, 1, 0,
        "Strength 9.384418, Agility 2.6607947, Fire armour 2.054735, Fire armour% 0.17290941, hp 34.727287, precision 4, hp% 0.17578687")]
    [InlineData(42, 1, 2, "hp 35.138546, precision 4")]
    [InlineData(42, 1, 1, "precision 4")]
    public void ASeedAlwaysRollsTheSame(int seed, byte version, int most, string bonuses)
    {
        // 0 sets no limit. For seed 42 in version 1, a limit of 2 leaves hp and precision of the
        // seven bonuses, and 1 leaves precision alone. It must be set before the cache is created,
        // which reads it from the ring.
        ring.randomBonus.maxRandomStatsAmount = most;
        // Compared as text, so a difference in the last printed digit of a float already fails.
        Assert.Equal(bonuses, Describe(new ItemRandomBonusCache(ring, seed, version)));
    }

    /// <summary>
    /// From 1 to 3 only 1 and 2 come up, and from 1 to 2 only 1. Equal bounds are the exception: 2
    /// to 2 gives 2.
    /// </summary>
    [Theory]
    [InlineData(2, 2, 2, 2)]
    [InlineData(1, 2, 1, 1)]
    [InlineData(1, 3, 1, 2)]
    public void TheUpperSkillLevelIsNeverDrawn(int min, int max, int least, int most)
    {
        // An applyRate of 1 makes the skill come up for each seed, which Single below relies on.
        ring.randomBonus = new() { randomSkillLevels = [new() { skill = Make<Skill>("Strike"), minLevel = min, maxLevel = max, applyRate = 1 }] };
        // Fifty seeds have to reach both ends of the expected range, as the lowest and highest
        // levels are compared exactly.
        var levels = Enumerable.Range(0, 50).Select(seed => new ItemRandomBonusCache(ring, seed, 1).SkillLevels.Values.Single()).ToList();
        Assert.Equal((least, most), (levels.Min(), levels.Max()));
    }

    [Fact]
    public void ARangeThatCantBeDrawnLeavesNothingBehind()
    {
        // A lower bound of 3 above an upper one of 1 makes the roll throw.
        ring.randomBonus.randomSkillLevels = [new() { skill = Make<Skill>("Strike"), minLevel = 3, maxLevel = 1, applyRate = 1 }];
        Assert.Throws<ArgumentOutOfRangeException>(() => ItemRandomBonusCacheManager.GetCaches(ring, 99, 1));
        // Now 3 to 4 can be drawn. The ring, seed and version stay the same, so anything kept from
        // the failed call would be met again below.
        ring.randomBonus.randomSkillLevels[0].maxLevel = 4;
        // Getting the same object twice shows that a roll that succeeds is kept.
        Assert.Same(ItemRandomBonusCacheManager.GetCaches(ring, 99, 1), ItemRandomBonusCacheManager.GetCaches(ring, 99, 1));
    }

    private static string Describe(ItemRandomBonusCache rolled)
    {
        var (stats, rate) = (rolled.CharacterStats, rolled.CharacterStatsRate);
        // The kinds come in a fixed order, and within a kind the entries come as the table yields
        // them. Of the stats only these four are shown, and those at 0 are left out, so a bonus on
        // another stat needs a line here to be noticed.
        return string.Join(
            ", ",
            [
                .. Tell(rolled.AttributeAmounts, ""),
                .. Tell(rolled.AttributeAmountRates, "%"),
                .. Tell(rolled.ResistanceAmounts, " resistance"),
                .. Tell(rolled.ArmorAmounts, " armour"),
                .. Tell(rolled.ArmorAmountRates, " armour%"),
                .. Tell(rolled.DamageAmounts, " damage"),
                .. Tell(rolled.DamageAmountRates, " damage%"),
                .. Tell(rolled.SkillLevels, ""),
                .. new (string Name, float Value)[]
                {
                    ("hp", stats.hp),
                    ("critical", stats.criRate),
                    ("precision", stats.precision),
                    ("hp%", rate.hp),
                }
                    .Where(stat => stat.Value != 0)
                    .Select(stat => $"{stat.Name} {stat.Value}"),
            ]
        );

        // The value writes itself, so a damage range appears as 2.592303~7.5364065. An empty table
        // adds nothing to the text.
        static IEnumerable<string> Tell<TKey, TValue>(Dictionary<TKey, TValue> table, string kind)
            where TKey : BaseGameData => table.Select(entry => $"{entry.Key.Name}{kind} {entry.Value}");
    }
}
