/*
 * Checks two alternative rule sets, plain and hard, by calling their formulas directly on the
 * fighters that FightTest provides. A test usually sets a fighter's stats with Be, then compares a
 * returned number or the fighter's changed vitals. Both rules have their gold and experience rates
 * set to 1, so expected rewards are not scaled by them.
 */
namespace Rules;

/// <summary>Where the other rules differ from the game's own.</summary>
public class OtherRuleTests : FightTest
{
    private readonly DefaultGameplayRule plain = new() { GoldRate = 1, ExpRate = 1 };
    private readonly VYDGameplayRule hard = new() { GoldRate = 1, ExpRate = 1 };

    /// <summary>
    /// However great the evasion, 0.05 remains. Zeros aren't simply multiplied through: no accuracy
    /// still gives 0.5 against level 3, and level 0 gives 1.
    /// </summary>
    [Theory]
    [InlineData(30, 1, 30, 1, 0.5f)]
    [InlineData(0, 1, 30, 3, 0.5f)]
    [InlineData(90, 0, 30, 1, 1)]
    [InlineData(1, 1, 1000, 1, 0.05f)]
    public void HitsDependOnLevelsToo(float accuracy, int level, float evasion, int otherLevel, float chance)
    {
        Be(Ann, new() { accuracy = accuracy }, level);
        Be(Bob, new() { evasion = evasion }, otherLevel);
        Assert.Equal(chance, plain.GetHitChance(Ann, Bob), 5);
    }

    /// <summary>
    /// Critical chance is kept within 0.05 and 0.75, block chance within 0.05 and 0.5. The blocked
    /// part of the damage has the critical's bounds: a rate of 0 lets 95 of 100 through, a rate of
    /// 2 lets 25 through.
    /// </summary>
    [Theory]
    [InlineData(0, 0.05f, 0.05f, 95)]
    [InlineData(0.3f, 0.3f, 0.3f, 70)]
    [InlineData(2, 0.75f, 0.5f, 25)]
    public void ChancesAreBounded(float rate, float critical, float block, float left)
    {
        Be(Ann, new() { criRate = rate });
        Be(Bob, new() { blockRate = rate, blockDmgRate = rate });
        Assert.Equal(critical, plain.GetCriticalChance(Ann, Bob), 5);
        Assert.Equal(block, plain.GetBlockChance(Ann, Bob), 5);
        Assert.Equal(left, plain.GetBlockDamage(Ann, Bob, 100), 3);
    }

    /// <summary>
    /// Resistance is applied first: 0.5 leaves 50 of 100, and 100 armour halves that to 25.
    /// Negative resistance adds damage, but negative armour adds none, so the last case stops at
    /// 150.
    /// </summary>
    [Theory]
    [InlineData(0, 100, 50)]
    [InlineData(0.5f, 0, 50)]
    [InlineData(0.5f, 100, 25)]
    [InlineData(-0.5f, -20, 150)]
    public void ArmourTakesItsPartOfWhatResistanceLeaves(float resistance, float armour, float damage)
    {
        var fire = Make<DamageElement>("Fire");
        Assert.Equal(damage, plain.GetDamageReducedByResistance(new() { [fire] = resistance }, new() { [fire] = armour }, 100, fire));
    }

    [Fact]
    public void LeechesTakeFromTheOther()
    {
        Be(Ann, new() { hp = 100, mp = 100, hpLeechRate = 0.1f, mpLeechRate = 0.2f });
        Be(Bob, new() { hp = 100, mp = 100 });
        (Ann.CurrentHp, Ann.CurrentMp, Bob.CurrentMp) = (50, 50, 4);
        // Damage over time must not leech. The totals after the second call would show it if this
        // one had.
        plain.OnCharacterReceivedDamage(Ann, Bob, CombatAmountType.NormalDamage, 50, null, null, 0, null, isDamageOverTime: true);
        Assert.Equal(50, Ann.CurrentHp);
        plain.OnCharacterReceivedDamage(Ann, Bob, CombatAmountType.NormalDamage, 50, null, null, 0, null);
        // A hit of 50 gives 5 hp and 10 mp. Ann gets the full 10 although Bob had only 4 to lose,
        // and he stops at 0.
        Assert.Equal((55, 60, 0), (Ann.CurrentHp, Ann.CurrentMp, Bob.CurrentMp));
    }

    /// <summary>
    /// The rate falls in steps rather than evenly: 6 of 100 still gives a quarter, 5 gives nothing.
    /// </summary>
    [Theory]
    [InlineData(100, 1)]
    [InlineData(50, 0.75f)]
    [InlineData(30, 0.5f)]
    [InlineData(6, 0.25f)]
    [InlineData(5, 0)]
    public void GearWeakensAsItWears(float durability, float rate)
    {
        var item = Make<ArmorItem>("Helmet");
        item.maxDurability = 100;
        GameInstance.AddItems([item]);
        var helmet = CharacterItem.Create(item);
        helmet.durability = durability;
        Assert.Equal((rate, rate), (plain.GetEquipmentStatsRate(helmet), hard.GetEquipmentStatsRate(helmet)));
    }

    [Fact]
    public void TheDeadComeBackWholeOrWithNothing()
    {
        Be(Ann, new() { hp = 100, mp = 80, stamina = 60, food = 40, water = 20 });
        plain.OnCharacterRespawn(Ann);
        Assert.Equal((100, 80, 60, 40, 20), Vitals());
        hard.recoverMpWhenRespawn = true;
        // Ann is at full strength from the call before, so hp and stamina must really drop to 1;
        // the flag keeps mp out of that.
        hard.OnCharacterRespawn(Ann);
        Assert.Equal((1, 80, 1, 40, 20), Vitals());

        (int, int, int, int, int) Vitals() => (Ann.CurrentHp, Ann.CurrentMp, Ann.CurrentStamina, Ann.CurrentFood, Ann.CurrentWater);
    }

    [Theory]
    [InlineData(DeadPunishmentType.PK, "Bob", 2, 10)]
    [InlineData(DeadPunishmentType.PK, "Wolf", 0, 0)]
    [InlineData(DeadPunishmentType.Unspecified, "Wolf", 4, 0)]
    [InlineData(DeadPunishmentType.Duel, "Bob", 0, 0)]
    public void DeathCostsExperience(DeadPunishmentType type, string killer, int exp, int points)
    {
        Game.ExpTree = [200, 400, 0];
        Ann.Level = 1;
        // Equal minimum and maximum leave no room for chance: 1 percent of the 200 for level 1 is
        // 2.
        plain.pkDatas = [new() { expDecreasePercentMin = 1, expDecreasePercentMax = 1 }];
        plain.GetPlayerDeadPunishment(type, Ann, (BaseCharacterEntity)Find(killer), out var decreaseExp, out _, out _, out var attackerPkPoint);
        Assert.Equal((exp, points), (decreaseExp, attackerPkPoint));
    }

    [Fact]
    public void UnderTheHardRuleWhoLivesLongGrows()
    {
        var (vitality, health) = (MakeAttribute("Vitality"), MakeAttribute("Health"));
        GameInstance.AddAttributes([vitality, health]);
        Game.ExpTree = [100, 200, 400, 0];
        Ann.Attributes = [CharacterAttribute.Create(vitality.DataId, 30)];
        Be(Ann, new() { hp = 100, bonusHP = 20 });
        Ann.StatPoint = 0;
        hard.RewardExp(Ann, 350, 1, RewardGivenType.Quest, 1, 1, out _);
        // 350 pays for two levels, 100 and 200. Ann began with vitality alone, so the rule itself
        // has to add the health entry.
        Assert.Equal((3, 4f), (Ann.Level, Ann.Attributes.Single(attribute => attribute.dataId == health.DataId).amount));
        Assert.Equal(100, hard.GetTotalDamage(default, Ann.GetInfo(), Bob, 100, null, null, 0));
    }
}
