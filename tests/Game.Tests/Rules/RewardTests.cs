/*
 * Covers what the main rule gives and takes: experience, gold, stat points, killer points and
 * prices. The constructor puts Ann at level 1 of a short experience table, and tests that need
 * other costs replace the table before calling Rule. Guild tests go through JoinGuild, which fills
 * static handlers that they clear again before asserting, so that even a failed assertion leaves
 * no guild to later tests.
 */
namespace Rules;

public class RewardTests : FightTest
{
    public RewardTests()
    {
        // Entry 0 is the cost of leaving level 1; the closing 0 makes level 4 the last.
        Game.ExpTree = [100, 200, 400, 0];
        Ann.Level = 1;
    }

    /// <summary>
    /// Half of 99 is 49.5 and becomes 50; a VIP's 10 percent makes it 54.45, which becomes 55, so
    /// fractions round up. Quests ignore both the share of 0.5 and the character's own rate, but
    /// not the VIP bonus: 108.9 becomes 109.
    /// </summary>
    [Theory]
    [InlineData(RewardGivenType.KillMonster, 0, 0, 50)]
    [InlineData(RewardGivenType.KillMonster, 0, 1, 55)]
    [InlineData(RewardGivenType.KillMonster, 0.5f, 0, 75)]
    [InlineData(RewardGivenType.PartyShare, 0, 0, 50)]
    [InlineData(RewardGivenType.Quest, 0.5f, 0, 99)]
    [InlineData(RewardGivenType.Quest, 0, 1, 109)]
    public void FightsAreSharedAndScaled(RewardGivenType type, float rate, int vipLevel, int exp)
    {
        GameInstance.VipDatas = [new VipData { Vip = 1, Exp = 1, ExpReward = 10, GoldReward = 10 }];
        Be(Ann, new() { expRate = rate, goldRate = rate });
        // The level is set through experience: VIP 1 needs 1 point, so 0 and 1 switch it off and
        // on.
        Ann.VipExp = vipLevel;
        Ann.Gold = 0;
        Rule.RewardExp(Ann, 99, 0.5f, type, 1, 1, out var rewardedExp);
        Rule.RewardGold(Ann, 99, 0.5f, type, 1, 1, out var rewardedGold);
        Assert.Equal((exp, exp, exp), (rewardedExp, rewardedGold, Ann.Gold));
    }

    /// <summary>
    /// Kills use the gain percentages, 10 and 20, and party shares use the share percentages, 30
    /// and 40, not the sum of both. Quests get neither.
    /// </summary>
    [Theory]
    [InlineData(RewardGivenType.KillMonster, 110, 120)]
    [InlineData(RewardGivenType.PartyShare, 130, 140)]
    [InlineData(RewardGivenType.Quest, 100, 100)]
    public void AGuildAddsToWhatIsWonAndToWhatIsShared(RewardGivenType type, int exp, int gold)
    {
        var skill = new GuildSkill { Name = "Luck" };
        (skill.increaseExpGainPercentage.baseAmount, skill.increaseGoldGainPercentage.baseAmount) = (10, 20);
        (skill.increaseShareExpGainPercentage.baseAmount, skill.increaseShareGoldGainPercentage.baseAmount) = (30, 40);
        JoinGuild(skill);
        Be(Ann, default);
        Rule.RewardExp(Ann, 100, 1, type, 1, 1, out var rewardedExp);
        Rule.RewardGold(Ann, 100, 1, type, 1, 1, out var rewardedGold);
        GameInstance.ServerGuildHandlers!.ClearGuild();
        GameInstance.ServerGuildHandlers = null;
        Assert.Equal((exp, gold), (rewardedExp, rewardedGold));
    }

    /// <summary>
    /// At level 7, 5 percent of 1000 is 50, and a share of 0.2 saves 10 of it. A share above 1 must
    /// stop at 0, or the loss would turn into a gain.
    /// </summary>
    [Theory]
    [InlineData(0.2f, 40)]
    [InlineData(1, 0)]
    [InlineData(10, 0)]
    public void WhoFallsInAGuildForgetsLessAndNeverGains(float share, int exp)
    {
        Game.ExpTree = [.. Enumerable.Repeat(1000, 9)];
        Ann.Level = 7;
        var skill = new GuildSkill { Name = "Way" };
        skill.decreaseExpLostPercentage.baseAmount = share;
        JoinGuild(skill);
        Rule.expLostPercentageWhenDeath = 5;
        Rule.GetPlayerDeadPunishment(DeadPunishmentType.Unspecified, Ann, Wolf, out var lostExp, out _, out _, out _);
        GameInstance.ServerGuildHandlers = null;
        Assert.Equal(exp, lostExp);
    }

    [Fact]
    public void ANewLevelFillsWhatItHoldsAndForgetsTheLastDeath()
    {
        Be(Ann, new() { hp = 50 });
        Ann.GetDatabase()!.stats.statsIncreaseEachLevel.hp = 30;
        Rule.recoverHpWhenLevelUp = true;
        Ann.SetPrivateInt32(CommonGameplayRule.ExpBeforeDeath, 90);
        Rule.RewardExp(Ann, 100, 1, RewardGivenType.Quest, 1, 1, out _);
        // The second level raises the maximum from 50 to 80, and current hp follows to the new
        // maximum, not the old one.
        Assert.Equal((80, 80, 0), (Ann.MaxHp, Ann.CurrentHp, Ann.GetPrivateInt32(CommonGameplayRule.ExpBeforeDeath)));
    }

    /// <summary>
    /// 350 pays 100 and 200 and leaves 50 at level 3. At the last level the surplus is dropped.
    /// Each level gained brings 5 points, and the method returns true only if a level was gained.
    /// </summary>
    [Theory]
    [InlineData(99, 1, 99, 0)]
    [InlineData(100, 2, 0, 5)]
    [InlineData(350, 3, 50, 10)]
    [InlineData(5000, 4, 0, 15)]
    public void MuchExperienceRaisesManyLevels(int exp, int level, int left, float points)
    {
        Ann.StatPoint = Ann.Exp = 0;
        Assert.Equal(level > 1, Rule.RewardExp(Ann, exp, 1, RewardGivenType.Quest, 1, 1, out _));
        Assert.Equal((level, left, points), (Ann.Level, Ann.Exp, Ann.StatPoint));
    }

    [Fact]
    public void PointsEndBeforeTheirLevel()
    {
        Rule.increaseStatPointsUntilReachedLevel = 4;
        Ann.StatPoint = 0;
        Rule.RewardExp(Ann, 5000, 1, RewardGivenType.Quest, 1, 1, out _);
        // The climb from 1 to 4 would bring 15 points without the limit.
        Assert.Equal(5, Ann.StatPoint);
    }

    /// <summary>
    /// The 100 points are enough for level 2, so staying at level 1 means they were refused.
    /// </summary>
    [Theory]
    [InlineData(SummonType.None, 1)]
    [InlineData(SummonType.Skill, 1)]
    [InlineData(SummonType.PetItem, 2)]
    public void OnlyPetsLearn(SummonType type, int level)
    {
        Wolf.Summon(Ann, type, 1);
        Rule.RewardExp(Wolf, 100, 1, RewardGivenType.KillMonster, 1, 1, out _);
        Assert.Equal(level, Wolf.Level);
    }

    /// <summary>
    /// Level 6 loses nothing; level 7 loses 21 of 1001, which fits 2 percent, 20.02, rounded up.
    /// Killer points are given only for a PK death by another player.
    /// </summary>
    [Theory]
    [InlineData(DeadPunishmentType.Unspecified, "Wolf", 6, 0, 0)]
    [InlineData(DeadPunishmentType.Unspecified, "Wolf", 7, 21, 0)]
    [InlineData(DeadPunishmentType.Unspecified, "Bob", 7, 0, 0)]
    [InlineData(DeadPunishmentType.Duel, "Bob", 7, 0, 0)]
    [InlineData(DeadPunishmentType.PK, "Bob", 7, 0, 10)]
    [InlineData(DeadPunishmentType.PK, "Wolf", 7, 0, 0)]
    public void DeathCostsExperienceOnlyAmongMonsters(DeadPunishmentType type, string killer, int level, int exp, int killerPoints)
    {
        Game.ExpTree = [.. Enumerable.Repeat(1001, 9)];
        Ann.Level = level;
        Ann.Exp = 77;
        Rule.GetPlayerDeadPunishment(type, Ann, Find(killer), out var lostExp, out var lostGold, out var lostItems, out var pkPoints);
        Assert.Equal((exp, 0, 0, killerPoints), (lostExp, lostGold, lostItems, pkPoints));
        // The experience held at death is stored in every case, even where nothing is lost. The
        // key is spelled out, so a change of its text fails here.
        Assert.Equal(77, Ann.PrivateInts.GetValue(GenericUtils.GenerateHashId("LastExpBeforeDeath"), 0));
    }

    /// <summary>
    /// The skill is at level 1, so its baseAmount applies unchanged. Callers must set
    /// ServerGuildHandlers back to null.
    /// </summary>
    private void JoinGuild(GuildSkill skill)
    {
        GameInstance.GuildSkills[skill.DataId] = skill;
        var guild = new GuildData(7, "Owls", "ann", []);
        guild.SetSkillLevel(skill.DataId, 1);
        GameInstance.ServerGuildHandlers = new GameObject("Guilds").Add<DefaultServerGuildHandlers>();
        GameInstance.ServerGuildHandlers.SetGuild(guild.id, guild);
        Ann.GuildId = guild.id;
    }

    [Theory]
    [InlineData(99, 1)]
    [InlineData(100, 2)]
    [InlineData(5000, 3)]
    public void PlayerKillersPayByTheirTier(int points, int gold)
    {
        // The tiers are out of order on purpose: the highest minimum reached decides, not the
        // position. 99 points fall to the tier from 0, 100 to the tier from 100.
        Rule.pkDatas = [Tier(500, 3), Tier(0, 1), Tier(100, 2)];
        Ann.PkPoint = points;
        Rule.GetPlayerDeadPunishment(DeadPunishmentType.PK, Ann, Bob, out _, out var lostGold, out _, out _);
        Assert.Equal(gold, lostGold);

        static BrevantGameplayRule.PkData Tier(int points, int gold) =>
            new() { minPkPoint = points, goldDecreaseMin = gold, goldDecreaseMax = gold };
    }

    [Theory]
    [InlineData(0, true)]
    [InlineData(47.5, false)]
    [InlineData(48.1, true)]
    public void PeaceComesAfterTwoDays(double hoursAgo, bool canTurnOff)
    {
        // Zero stands for no PK time at all and permits turning off at once. The other cases keep
        // well away from 48 hours, so a second passing during the test changes nothing.
        Ann.LastPkOnTime = hoursAgo == 0 ? 0 : Time.UnixSeconds - (int)(hoursAgo * 3600);
        Assert.Equal(canTurnOff, Rule.CanTurnPkOff(Ann));
    }

    /// <summary>
    /// A quarter off 10 is 7.5 and costs 8; a discount of 2 would give -10 and is held at 0.
    /// </summary>
    [Theory]
    [InlineData(0.25f, 8)]
    [InlineData(0, 10)]
    [InlineData(2, 0)]
    public void DiscountsNeverPayTheBuyer(float discount, int gold) =>
        Assert.Equal(gold, Rule.GetRefineItemRequireGold(Hero, new ItemRefineLevel(1, null, null, 10, 0, false, null), discount));

    [Fact]
    public void PricesDontWrapAround()
    {
        var goods = new NpcSellItem { sellPrice = 1_000_000 };
        // The price is 3,000,000,000, beyond an int. Wrapped around it would be negative and look
        // affordable.
        Assert.False(Rule.CurrenciesEnoughToBuyItem(Hero, goods, 3000));
        Assert.False(Rule.CurrenciesEnoughToBuyItem(Hero, goods, -1));
        Iron.sellPrice = 1_000_000;
        Rule.IncreaseCurrenciesWhenSellItem(Hero, Iron, 3000);
        Assert.Equal(int.MaxValue, Hero.Gold);
    }
}
