/*
 * Settles what player killing and death cost, when the PK state may be switched, and in which
 * colour a name is shown. TryGetPkData finds a player's tier by his points, and both the
 * punishment and the name colour rest on it. The punishment is only reported through out values;
 * nothing is taken from the player here.
 */
namespace Torvane;

public partial class BrevantGameplayRule
{
    /// <summary>
    /// Filled at the first read and then kept: tiers added to pkDatas later don't appear in it.
    /// </summary>
    private List<PkData>? _sortedPkDatas;

    /// <summary>By points; tiers with equal points keep their order.</summary>
    public List<PkData> SortedPkDatas => _sortedPkDatas ??= [.. pkDatas.OrderBy(data => data.minPkPoint)];

    /// <summary>
    /// Goes from the highest threshold down, so the first match is the highest tier reached: with
    /// thresholds 0, 100 and 500, 250 points give the one of 100. Below the lowest, or without
    /// tiers, it is false and data is default.
    /// </summary>
    public bool TryGetPkData(BasePlayerCharacterEntity player, out PkData data)
    {
        for (var i = SortedPkDatas.Count - 1; i >= 0; i--)
        {
            data = SortedPkDatas[i];
            if (data.minPkPoint <= player.PkPoint)
                return true;
        }
        data = default;
        return false;
    }

    public override void GetPlayerDeadPunishment(
        DeadPunishmentType type,
        BasePlayerCharacterEntity player,
        BaseCharacterEntity? attacker,
        out int decreaseExp,
        out int decreaseGold,
        out int decreaseItems,
        out int attackerPkPoint
    )
    {
        decreaseExp = decreaseGold = decreaseItems = attackerPkPoint = 0;
        var isKilledByPlayer = attacker.Exists() && attacker is BasePlayerCharacterEntity;
        if (type == DeadPunishmentType.PK)
        {
            if (isKilledByPlayer)
            {
                if (TryGetPkData(player, out var data))
                {
                    decreaseGold = SharedRandom.Range(data.goldDecreaseMin, data.goldDecreaseMax);
                    decreaseItems = SharedRandom.Range(data.itemDecreaseMin, data.itemDecreaseMax);
                }
                // Given even when the victim has reached no tier and loses nothing.
                attackerPkPoint = pkPointEachKills;
            }
        }
        else if (!isKilledByPlayer)
        {
            // In percent, hence the 0.01 below: 2 of a level that takes 500 experience cost 10.
            // The guild's part is a fraction of this percentage, not points off it.
            var percentage = expLostPercentageWhenDeath;
            if (FindGuild(player) is { } guild)
                percentage -= percentage * guild.DecreaseExpLostPercentage;
            decreaseItems = SharedRandom.Range(itemDecreaseOnDeadMin, itemDecreaseOnDeadMax);
            // The limit itself is still spared: with 6, loss begins at level 7.
            if (player.Level > minLevelToLoseExpWhenDeath)
                decreaseExp = Numbers.CeilToInt(percentage * player.GetNextLevelExp() * 0.01f);
        }
        player.PrivateInts.SetValue(GenericUtils.GenerateHashId("LastExpBeforeDeath"), player.Exp);
    }

    public override bool CanTurnPkOn(BasePlayerCharacterEntity player) => player.Level >= minLevelToTurnPkOn;

    public override bool CanTurnPkOff(BasePlayerCharacterEntity player)
    {
        var elapsed = Time.UnixSeconds - player.LastPkOnTime;
        // Without a recorded time there is nothing to wait for. Otherwise the full time has to be
        // exceeded, in seconds.
        if (player.LastPkOnTime <= 0 || elapsed > hoursBeforeTurnPkOff * 3600L)
            return true;
        // Under one hour two decimals are shown, as whole hours would turn 0.4 into 0.
        var hours = hoursBeforeTurnPkOff - elapsed / 3600f;
        GameInstance.ServerGameMessageHandlers?.SendFormattedGameMessage(
            player.ConnectionId,
            UIFormatKeys.UI_FORMAT_PK_CAN_TURN_PK_AFTER_HOURS,
            [TextFormat.Number(hours, hours >= 1 ? "N0" : "N2")]
        );
        return false;
    }

    public override string GetTurnPkOnWarningMessage() =>
        TextFormat.Format(LanguageManager.GetText(nameof(UIFormatKeys.UI_FORMAT_PK_TURN_ON_WARNING)), hoursBeforeTurnPkOff);

    public override bool GetEntityNameColor(BaseGameEntity entity, out Colour color)
    {
        // Stays white wherever false is returned.
        color = Colour.White;
        var playing = GameInstance.PlayingCharacterEntity;
        if (!playing.Exists() || !entity.Exists())
            return false;
        if (entity is BasePlayerCharacterEntity player)
        {
            if (!player.IsPkOn || !TryGetPkData(player, out var data))
                return false;
            color = data.nameColor;
            return true;
        }
        if (entity is not BaseCharacterEntity character || playing.IsAlly(character.GetInfo()))
            return false;
        // A difference equal to the limit still counts as near: with 5, only six levels or more
        // change the colour.
        var difference = character.Level - playing.Level;
        if (Math.Abs(difference) <= monsterTitleColorChangeLevel)
            return false;
        color = difference > 0 ? monsterHighLevelTitleColor : monsterLowLevelTitleColor;
        return true;
    }
}
