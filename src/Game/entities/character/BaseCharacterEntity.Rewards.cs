/*
 * Passes rewards on to CurrentGameplayRule, which changes the character, and then sends the owner
 * a notice through ServerGameMessageHandlers. The reward methods do nothing away from the server,
 * and single amounts below 1 are ignored. Experience goes further: if the rule reports a level up,
 * everybody is told, and for a player an entry is written to the log.
 */
namespace Torvane;

/// <summary>The rule works a reward out and gives it; the owner is told.</summary>
public abstract partial class BaseCharacterEntity
{
    public void RewardExp(int exp, float multiplier, RewardGivenType rewardGivenType, int giverLevel, int sourceLevel)
    {
        if (!IsServer || exp < 1 || IsNoExp)
            return;
        // The rule may give another sum than was asked for, so the notice uses rewardedExp and not
        // exp.
        var isLevelUp = CurrentGameplayRule.RewardExp(
            this,
            exp,
            multiplier,
            rewardGivenType,
            giverLevel,
            sourceLevel,
            out var rewardedExp
        );
        GameInstance.ServerGameMessageHandlers?.NotifyRewardExp(ConnectionId, rewardGivenType, rewardedExp);
        if (!isLevelUp)
            return;
        // Comes once for each reward that raises the level, even if it raises it by several; the
        // rule has already run, so Level is the new one.
        CallAllOnLevelUp();
        if (this is BasePlayerCharacterEntity player)
            LogLevelUp(player);
    }

    public void RewardGold(int gold, float multiplier, RewardGivenType rewardGivenType, int giverLevel, int sourceLevel)
    {
        if (!IsServer || gold < 1)
            return;
        CurrentGameplayRule.RewardGold(this, gold, multiplier, rewardGivenType, giverLevel, sourceLevel, out var rewardedGold);
        GameInstance.ServerGameMessageHandlers?.NotifyRewardGold(ConnectionId, rewardGivenType, rewardedGold);
    }

    public void RewardCurrency(
        Currency? currency,
        int amount,
        float multiplier,
        RewardGivenType rewardGivenType,
        int giverLevel,
        int sourceLevel
    )
    {
        // Exists also covers null, so currency can be used below without another check.
        if (!IsServer || !currency.Exists() || amount < 1)
            return;
        CurrentGameplayRule.RewardCurrencies(
            this,
            [new CurrencyAmount { currency = currency, amount = amount }],
            multiplier,
            rewardGivenType,
            giverLevel,
            sourceLevel
        );
        // The rule hands no sum back here, so it is worked out for the notice; the cast drops the
        // fraction, and 5 at 1.5 is shown as 7.
        GameInstance.ServerGameMessageHandlers?.NotifyRewardCurrency(
            ConnectionId,
            rewardGivenType,
            currency.DataId,
            (int)(amount * multiplier)
        );
    }

    public void RewardCurrencies(
        IEnumerable<CurrencyAmount>? currencies,
        float multiplier,
        RewardGivenType rewardGivenType,
        int giverLevel,
        int sourceLevel
    )
    {
        if (!IsServer || currencies is null)
            return;
        CurrentGameplayRule.RewardCurrencies(this, currencies, multiplier, rewardGivenType, giverLevel, sourceLevel);
        // The rule gets the whole sequence, while entries without a currency or with an amount of
        // 0 or less bring no notice.
        foreach (var entry in currencies)
        {
            if (entry.currency.Exists() && entry.amount > 0)
                GameInstance.ServerGameMessageHandlers?.NotifyRewardCurrency(ConnectionId, rewardGivenType, entry.currency.DataId, entry.amount);
        }
    }

    /// <summary>
    /// Takes away without a notice to the owner; gold of 0 or less changes nothing.
    /// </summary>
    public void DecreaseCurrencies(int gold, float multiplier, RewardGivenType rewardGivenType)
    {
        if (IsServer && gold > 0)
            CurrentGameplayRule.DecreaseCurrencies(this, gold);
    }

    private static void LogLevelUp(BasePlayerCharacterEntity player)
    {
        // Without a log client the level up still counts and just isn't recorded.
        if (PlayerLog.Current is not { } client)
            return;
        var entry = new LogLevelUp
        {
            CharId = player.Id,
            CharName = player.CharacterName,
            Level = player.Level,
            Map = player.CurrentMapName,
            Location = player.GetLocationString(),
        };
        // Not awaited, so a slow log doesn't hold up the reward.
        client.LogAsync(LogApiPath.LevelUp, player.ConnectionId, entry).Forget();
    }
}
