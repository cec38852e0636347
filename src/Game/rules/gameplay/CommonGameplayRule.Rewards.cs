/*
 * Pays out experience, gold and currencies. For players, experience and gold gather a rate and a
 * bonus from the PK tier, stats, VIP and guild, and ScaleReward turns these into the final amount.
 * Experience then goes to GainExp, which raises levels, hands out points and refills the
 * character. FindVip and OnLevelUp are hooks that do nothing here and are meant for derived rules.
 */
namespace Torvane;

public partial class CommonGameplayRule
{
    /// <summary>Under which players remember what they had when they died, until they reach the next level.</summary>
    public static readonly int ExpBeforeDeath = GenericUtils.GenerateHashId("LastExpBeforeDeath");

    /// <summary>
    /// The result tells whether a level was gained, not whether experience was given; rewardedExp
    /// holds the amount.
    /// </summary>
    public override bool RewardExp(
        BaseCharacterEntity character,
        int exp,
        float multiplier,
        RewardGivenType rewardGivenType,
        int giverLevel,
        int sourceLevel,
        out int rewardedExp
    )
    {
        rewardedExp = 0;
        // Of the monsters only pets from items learn; the others get nothing.
        if (character is BaseMonsterCharacterEntity { SummonType: not SummonType.PetItem })
            return false;
        // Only a player's experience is scaled. A pet gets the plain amount, without even the
        // multiplier.
        if (character is BasePlayerCharacterEntity player)
        {
            // The result can be ignored: without a tier pk is all zeros and reduces nothing.
            TryGetPkData(player, out var pk);
            // Rates are added up: 1 with a reduction of 0.2 and 0.1 from stats gives 0.9.
            var rate = ExpRate - pk.expReductionRate + player.CachedData.Stats.expRate;
            var guild = FindGuild(player);
            var bonus =
                (FindVip(player)?.ExpReward ?? 0)
                + rewardGivenType switch
                {
                    RewardGivenType.KillMonster => guild?.IncreaseExpGainPercentage ?? 0,
                    RewardGivenType.PartyShare => guild?.IncreaseShareExpGainPercentage ?? 0,
                    _ => 0,
                };
            exp = ScaleReward(exp, multiplier, rate, bonus, rewardGivenType);
        }
        rewardedExp = exp;
        return GainExp(character, exp);
    }

    /// <summary>
    /// Characters other than players are passed over, with rewardedGold left at 0.
    /// </summary>
    public override void RewardGold(
        BaseCharacterEntity character,
        int gold,
        float multiplier,
        RewardGivenType rewardGivenType,
        int giverLevel,
        int sourceLevel,
        out int rewardedGold
    )
    {
        rewardedGold = 0;
        if (character is not BasePlayerCharacterEntity player)
            return;
        TryGetPkData(player, out var pk);
        var rate = GoldRate - pk.goldReductionRate + player.CachedData.Stats.goldRate;
        var guild = FindGuild(player);
        var bonus =
            (FindVip(player)?.GoldReward ?? 0)
            + rewardGivenType switch
            {
                RewardGivenType.KillMonster => guild?.IncreaseGoldGainPercentage ?? 0,
                RewardGivenType.PartyShare => guild?.IncreaseShareGoldGainPercentage ?? 0,
                _ => 0,
            };
        rewardedGold = ScaleReward(gold, multiplier, rate, bonus, rewardGivenType);
        player.Gold = GenericUtils.Increase(player.Gold, rewardedGold);
    }

    /// <summary>
    /// Only the multiplier counts here; rates, guild and VIP have no part in currencies.
    /// </summary>
    public override void RewardCurrencies(
        BaseCharacterEntity character,
        IEnumerable<CurrencyAmount> currencies,
        float multiplier,
        RewardGivenType rewardGivenType,
        int giverLevel,
        int sourceLevel
    )
    {
        if (character is BasePlayerCharacterEntity player)
            player.IncreaseCurrencies(currencies, multiplier);
    }

    // Only what a fight gives is shared and scaled by the rates; the VIP bonus is for everything.
    private static int ScaleReward(int amount, float multiplier, float rate, float bonusPercentage, RewardGivenType type)
    {
        // Rounds up, so 10 with a multiplier of 0.5 and a rate of 0.9 gives 5.
        if (type is RewardGivenType.KillMonster or RewardGivenType.PartyShare)
            amount = Numbers.CeilToInt(amount * multiplier * rate);
        // The bonus is a percentage of the amount already scaled, and is rounded up on its own:
        // 10% of 5 adds 1, which makes 6.
        if (bonusPercentage > 0)
            amount += Numbers.CeilToInt(bonusPercentage * amount * 0.01f);
        return amount;
    }

    private bool GainExp(BaseCharacterEntity character, int exp)
    {
        var next = character.GetNextLevelExp();
        // A need below 1 marks the top level, where experience is held at 0.
        if (next < 1)
        {
            character.Exp = 0;
            return false;
        }
        var isLevelUp = false;
        character.Exp = GenericUtils.Increase(character.Exp, exp);
        // One reward can be worth several levels. With 340 experience and needs of 100, 150 and
        // 200, two levels are gained and 90 is left over.
        while (character.Exp >= next)
        {
            isLevelUp = true;
            // Must come before the level rises, as next is still the need of the old level.
            character.Exp -= next;
            character.Level++;
            next = character.GetNextLevelExp();
            // Inside the loop, so that each level gained gives its own points.
            if (character is BasePlayerCharacterEntity player)
                GainPoints(player);
            // At the top level the rest is dropped. Without the break, a need of 0 would keep the
            // loop running for ever.
            if (next < 1)
            {
                character.Exp = 0;
                break;
            }
        }
        if (isLevelUp && character is IPlayerCharacterData learner && learner.GetPrivateInt32(ExpBeforeDeath) > 0)
            learner.SetPrivateInt32(ExpBeforeDeath, 0);
        // A character that is dead keeps its new level but is not refilled, which would otherwise
        // give it HP again.
        if (isLevelUp && !character.IsDead())
        {
            character.GetCaches(); // to fill what the new level holds
            OnLevelUp(character);
            RecoverWhenLevelUp(character);
        }
        return isLevelUp;
    }

    /// <summary>
    /// A limit of 0 means that points are given at every level. The level has already been raised
    /// when this runs.
    /// </summary>
    private void GainPoints(BasePlayerCharacterEntity player)
    {
        if (increaseStatPointsUntilReachedLevel == 0 || player.Level + 1 < increaseStatPointsUntilReachedLevel)
            player.StatPoint += increaseStatPointEachLevel;
        if (increaseSkillPointsUntilReachedLevel == 0 || player.Level + 1 < increaseSkillPointsUntilReachedLevel)
            player.SkillPoint += increaseSkillPointEachLevel;
        player.LearnWhatLevelGives();
    }

    /// <summary>
    /// Runs after the caches are filled, so the maximums are those of the new level.
    /// </summary>
    private void RecoverWhenLevelUp(BaseCharacterEntity character)
    {
        if (recoverHpWhenLevelUp)
            character.CurrentHp = character.MaxHp;
        if (recoverMpWhenLevelUp)
            character.CurrentMp = character.MaxMp;
        if (recoverFoodWhenLevelUp)
            character.CurrentFood = character.MaxFood;
        if (recoverWaterWhenLevelUp)
            character.CurrentWater = character.MaxWater;
        if (recoverStaminaWhenLevelUp)
            character.CurrentStamina = character.MaxStamina;
    }

    /// <summary>What the player has paid for raises all rewards.</summary>
    protected virtual VipData? FindVip(BasePlayerCharacterEntity player) => null;

    /// <summary>Once for each reward, however many levels it was worth.</summary>
    protected virtual void OnLevelUp(BaseCharacterEntity character) { }

    /// <summary>The share of lost experience that a member keeps.</summary>
    protected static float GetShareKeptByGuild(BasePlayerCharacterEntity player) => Math.Clamp(FindGuild(player)?.DecreaseExpLostPercentage ?? 0, 0, 1);

    /// <summary>
    /// Null both when there is no guild service and when the player has no known guild, so callers
    /// need a fallback.
    /// </summary>
    protected static GuildData? FindGuild(BasePlayerCharacterEntity player) =>
        GameInstance.ServerGuildHandlers is { } handlers && handlers.TryGetGuild(player.GuildId, out var guild) ? guild : null;
}
