/*
 * Holds the rules for players who kill players, and the colours of names. TryGetPkData finds a
 * player's tier in a list that is sorted once, and the name colour, the rewards and the death
 * penalty all read that tier. Turning the mode on depends on level, turning it off on the time
 * since it was last turned on.
 */
using System.Globalization;

namespace Torvane;

public partial class CommonGameplayRule
{
    /// <summary>One tier of players who kill players.</summary>
    public struct PkData
    {
        public int minPkPoint;
        public Colour nameColor;
        /// <summary>
        /// The two limits are percentages of the experience needed for the next level: 5 means 5%.
        /// </summary>
        public float expDecreasePercentMin;
        public float expDecreasePercentMax;
        public int goldDecreaseMin;
        public int goldDecreaseMax;
        public int itemDecreaseMin;
        public int itemDecreaseMax;
        /// <summary>
        /// Subtracted from the rate, not multiplied: 0.2 turns a rate of 1 into 0.8.
        /// </summary>
        public float goldReductionRate;
        public float expReductionRate;
    }

    /// <summary>
    /// Built at the first read and then kept, so later changes to pkDatas do not show.
    /// </summary>
    private List<PkData>? _sortedPkDatas;

    /// <summary>By points; tiers with equal points keep their order.</summary>
    public List<PkData> SortedPkDatas => _sortedPkDatas ??= [.. pkDatas.OrderBy(data => data.minPkPoint)];

    /// <summary>
    /// Searches from the top down. With tiers at 0, 100 and 300, a player with 150 points gets the
    /// one at 100. Below the lowest tier data is all zeros, which the reward methods rely on when
    /// they ignore the result.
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

    public override bool CanTurnPkOn(BasePlayerCharacterEntity player) => player.Level >= minLevelToTurnPkOn;

    /// <summary>
    /// Not a pure question: a refusal also sends the player a message with the time left.
    /// </summary>
    public override bool CanTurnPkOff(BasePlayerCharacterEntity player)
    {
        var elapsed = Time.UnixSeconds - player.LastPkOnTime;
        // A missing start time, or one ahead of the clock, does not hold the player back.
        if (player.LastPkOnTime <= 0 || Time.IsAhead(player.LastPkOnTime) || elapsed > hoursBeforeTurnPkOff * 3600L)
            return true;
        // After 5400 seconds of a 2 hour wait this is 0.5, shown as 0.50; from 1 hour up no
        // decimals are shown.
        var hours = hoursBeforeTurnPkOff - elapsed / 3600f;
        GameInstance.ServerGameMessageHandlers?.SendFormattedGameMessage(
            player.ConnectionId,
            UIFormatKeys.UI_FORMAT_PK_CAN_TURN_PK_AFTER_HOURS,
            [TextFormat.Number(hours, hours >= 1 ? "N0" : "N2", CultureInfo.InvariantCulture)]
        );
        return false;
    }

    public override string GetTurnPkOnWarningMessage() =>
        TextFormat.Format(LanguageManager.GetText(nameof(UIFormatKeys.UI_FORMAT_PK_TURN_ON_WARNING)), hoursBeforeTurnPkOff);

    public override bool GetEntityNameColor(BaseGameEntity entity, out Colour color)
    {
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
        var difference = character.Level - playing.Level;
        // The limit itself still counts as near: with 5, a difference of 5 gives no colour and 6
        // does.
        if (Math.Abs(difference) <= monsterTitleColorChangeLevel)
            return false;
        color = difference > 0 ? monsterHighLevelTitleColor : monsterLowLevelTitleColor;
        return true;
    }
}
