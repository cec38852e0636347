namespace Torvane;

// What the player has asked his guild for. The owner's client keeps the list and counts for today; the server tells it of changes.
public abstract partial class BasePlayerCharacterEntity
{
    protected readonly List<GuildRequestHelpData> requestHelpList = [];

    /// <summary>Asked for today, and not collected yet.</summary>
    protected byte requestItemFromForceCount;

    /// <summary>Collected of what was asked for today.</summary>
    protected byte requestItemForceFulfilledCount;

    protected byte receivedHelpRewardCount;

    /// <summary>What the player has asked the guild for.</summary>
    public IReadOnlyList<GuildRequestHelpData> RequestHelpList => requestHelpList;

    public byte ReceivedHelpRewardCount => receivedHelpRewardCount;

    public int RequestItemCount => requestItemFromForceCount + requestItemForceFulfilledCount;

    public bool CanRequestItemFromGuild(int guildTier) => RequestItemCount < CurrentGameInstance.SocialSystemSetting.GetMaxRequestItem(guildTier);

    public bool IsFulfilledAllRequestItem(int guildTier) =>
        requestItemForceFulfilledCount >= CurrentGameInstance.SocialSystemSetting.GetMaxRequestItem(guildTier);

    public GuildRequestHelpData[] GetPendingGuildHelpRequest() => [.. requestHelpList];

    public void SetRequestItemForceFulfilledCount(byte count) => requestItemForceFulfilledCount = count;

    public void SetReceivedHelpRewardCount(byte count) => receivedHelpRewardCount = count;

    public void SetRequestItemFromForceCount(byte count) => requestItemFromForceCount = count;

    public void AddRequestItemFromForceCount() => requestItemFromForceCount++;

    /// <summary>The guild keeps what was collected, so there is nothing to store here.</summary>
    public void AddRequestItemForceFulfilledCount(bool updateDatabase) => AddRequestItemFromForceCount();

    public void AddHelpData(GuildRequestHelpData helpData)
    {
        if (helpData.IsCompleted)
        {
            RemoveHelpData(helpData.RequestId);
            return;
        }
        var index = requestHelpList.FindIndex(request => request.RequestId == helpData.RequestId);
        if (index >= 0)
        {
            requestHelpList[index] = helpData;
            Log.Error($"AddHelpData: found duplicate request {helpData.RequestId}");
            return;
        }
        if (IsOfToday(helpData))
            requestItemFromForceCount++;
        requestHelpList.Add(helpData);
    }

    public void RemoveHelpData(int requestId)
    {
        var index = requestHelpList.FindIndex(request => request.RequestId == requestId);
        if (index < 0)
            return;
        if (requestHelpList[index].GuildHelpType == GuildHelpType.Item && IsOfToday(requestHelpList[index]))
        {
            requestItemFromForceCount--;
            requestItemForceFulfilledCount++;
        }
        requestHelpList.RemoveAt(index);
    }

    public void SetRequestHelpData(GuildRequestHelpData[] requests)
    {
        requestHelpList.Clear();
        requestItemFromForceCount = 0;
        foreach (var request in requests)
            AddHelpData(request);
    }

    private static bool IsOfToday(GuildRequestHelpData request) => request.RequestTime.Date == VydData.TimeNow.Date;
}
