/*
 * Switches two signs by whether today's reward is claimed. OnFrame asks for the list when the
 * server's day changes, and Show sets both signs from the answer. Show also listens to the shared
 * list event, so that lists fetched by the reward panel reach the signs too.
 */
using Engine.Net;

namespace Torvane;

/// <summary>Seen while today's reward waits to be fetched, from somebody's second day on.</summary>
public partial class DailyRewardSign : Component
{
    private const long MillisecondsOfDay = 24 * 60 * 60 * 1000;

    [Authored] private GameObject sign = null!;

    /// <summary>Seen for the rest of the day.</summary>
    [Authored] private GameObject fetched = null!;

    /// <summary>
    /// No real day is -1, so the first frame with a player and handlers asks.
    /// </summary>
    private long askedDay = -1;

    protected override void OnCreated()
    {
        sign.SetActive(false);
        fetched.SetActive(false);
        // The panel asks after each claim.
        ClientDailyRewardActions.onResponseDailyRewardList += Show;
    }

    protected override void OnDestroyed() => ClientDailyRewardActions.onResponseDailyRewardList -= Show;

    protected override void OnFrame()
    {
        if (!GameInstance.PlayingCharacterEntity.Exists() || GameInstance.ClientDailyRewardHandlers is not { } handlers)
            return;
        // Whole days since the Unix epoch: 86,399,999 ms is still day 0, 86,400,000 is day 1.
        var day = (BaseGameNetworkManager.Singleton?.ServerTimestamp ?? 0) / MillisecondsOfDay;
        if (day == askedDay)
            return;
        // Noted before the request goes out, so that the frames until the answer don't repeat it.
        askedDay = day;
        handlers.RequestDailyRewardList(Show);
    }

    private void Show(ResponseContext context, ResponseCode code, ResponseDailyRewardListMessage response)
    {
        // The answer may come after the sign is destroyed. A failed one leaves both signs as they
        // were.
        if (!this.Exists() || code != ResponseCode.Success || response.dailyRewards is not { } rewards)
            return;
        sign.SetActive(FirstDay.IsOver && rewards.Exists(reward => !reward.isClaimed && UIDailyRewardItem.IsToday(reward)));
        fetched.SetActive(rewards.Exists(reward => reward.isClaimed && UIDailyRewardItem.IsToday(reward)));
    }
}
