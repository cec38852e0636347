using Engine.Net;
using Engine.Storage;

namespace Torvane;

/// <summary>Seen while today's reward waits to be fetched, until the player has looked at it.</summary>
public partial class DailyRewardSign : Component
{
    private const long MillisecondsOfDay = 24 * 60 * 60 * 1000;

    [Authored] private GameObject sign = null!;

    private long askedDay = -1;

    private static string SeenDayKey => $"DailyRewardSeen{GameInstance.PlayingCharacter?.Id}";

    /// <summary>For its button.</summary>
    public void NoteSeen()
    {
        Preferences.SetInt(SeenDayKey, (int)askedDay);
        sign.SetActive(false);
    }

    protected override void OnCreated()
    {
        sign.SetActive(false);
        // The panel asks after each claim.
        ClientDailyRewardActions.onResponseDailyRewardList += Show;
    }

    protected override void OnDestroyed() => ClientDailyRewardActions.onResponseDailyRewardList -= Show;

    protected override void OnFrame()
    {
        if (!GameInstance.PlayingCharacterEntity.Exists() || GameInstance.ClientDailyRewardHandlers is not { } handlers)
            return;
        var day = (BaseGameNetworkManager.Singleton?.ServerTimestamp ?? 0) / MillisecondsOfDay;
        if (day == askedDay)
            return;
        askedDay = day;
        handlers.RequestDailyRewardList(Show);
    }

    private void Show(ResponseContext context, ResponseCode code, ResponseDailyRewardListMessage response)
    {
        if (this.Exists() && code == ResponseCode.Success && response.dailyRewards is { } rewards)
            sign.SetActive(Preferences.GetInt(SeenDayKey) != askedDay && rewards.Exists(reward => !reward.isClaimed && UIDailyRewardItem.IsToday(reward)));
    }
}
