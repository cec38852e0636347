namespace Torvane;

// Members ask each other for items. The server's rules fill the requests; they don't travel with the guild.
public partial class GuildData
{
    public Dictionary<int, GuildRequestHelpData> RequestHelpDict = [];

    /// <summary>For each member, a day.</summary>
    public int GetMaxRequestItem() => SystemSetting.GetMaxRequestItem(Tier);

    public int GetMaxHelpRewardPerDay() => SystemSetting.GetMaxHelpRewardPerDay(Tier);

    /// <summary>How many can help with one request.</summary>
    public int GetMaxPlayerItemHelp() => SystemSetting.MaxPlayerItemHelpCount;

    public GuildRequestHelpData[] GetRequestHelpData(string characterId, bool onlyNotCompleted) =>
        [.. RequestHelpDict.Values.Where(request => request.CharacterId == characterId && !(onlyNotCompleted && request.IsCompleted))];

    /// <summary>Keeps a member's call for an item, unless he has asked for all that he may have today, or it isn't on offer.</summary>
    public GuildRequestHelpData? RequestItem(string characterId, int itemDataId, DateTime now)
    {
        if (GetRequestableItem(itemDataId).item is null || Request(characterId, now) is not { } made)
            return null;
        made.InitPayload(new GuildRequestItemPayload { ItemDataId = itemDataId });
        return made;
    }

    /// <summary>Once enough have helped, what the member builds is done. One at a time.</summary>
    public GuildRequestHelpData? RequestBuild(string characterId, DateTime now)
    {
        if (RequestHelpDict.Values.Any(request => request is { GuildHelpType: GuildHelpType.Build, IsCompleted: false } && request.CharacterId == characterId)
            || Request(characterId, now) is not { } made)
            return null;
        made.GuildHelpType = GuildHelpType.Build;
        return made;
    }

    private GuildRequestHelpData? Request(string characterId, DateTime now)
    {
        var ofToday = RequestHelpDict.Values.Count(request => request.CharacterId == characterId && request.RequestTime.Date == now.Date);
        if (ofToday >= GetMaxRequestItem())
            return null;
        var made = new GuildRequestHelpData { RequestId = RequestHelpDict.Keys.DefaultIfEmpty().Max() + 1, CharacterId = characterId, RequestTime = now };
        return RequestHelpDict[made.RequestId] = made;
    }

    /// <summary>With what this member can help.</summary>
    public GuildRequestHelpData[] FindHelpable(string characterId) => [.. RequestHelpDict.Values.Where(request => CanHelp(request, characterId))];

    /// <summary>Each member helps once with a request, and not with his own.</summary>
    public bool Help(string characterId, int requestId)
    {
        if (!RequestHelpDict.TryGetValue(requestId, out var request) || !CanHelp(request, characterId))
            return false;
        request.PlayerHelpList.Add(characterId);
        request.IsFulfilled = request.PlayerHelpList.Count >= SystemSetting.RequestItemHelpCountToSuccess;
        return true;
    }

    /// <summary>What this member has asked for and can fetch now.</summary>
    public GuildRequestHelpData? FindFulfilled(string characterId, int requestId) =>
        RequestHelpDict.TryGetValue(requestId, out var request) && request is { IsFulfilled: true, IsCompleted: false } && request.CharacterId == characterId
            ? request
            : null;

    /// <summary>A request is collected once, by who made it.</summary>
    public bool Collect(string characterId, int requestId)
    {
        if (FindFulfilled(characterId, requestId) is not { } request)
            return false;
        request.IsCompleted = true;
        return true;
    }

    /// <summary>What a request brings; nothing if it isn't on offer any more.</summary>
    public ItemAmount GetRequestedItem(GuildRequestHelpData request) => GetRequestableItem(request.GetObject<GuildRequestItemPayload>()?.ItemDataId ?? 0);

    /// <summary>How often somebody has helped on a day, and how many of his own requests of that day he has collected.</summary>
    public (int Helped, int Collected) CountHelp(string characterId, DateTime day) => (
        RequestHelpDict.Values.Count(request => request.RequestTime.Date == day.Date && request.PlayerHelpList.Contains(characterId)),
        RequestHelpDict.Values.Count(request => request.RequestTime.Date == day.Date && request.IsCompleted && request.CharacterId == characterId));

    /// <summary>How many of today's rewards this member gets if he helps with these.</summary>
    public int CountRewards(string characterId, GuildRequestHelpData[] helped, DateTime day)
    {
        var (before, most) = (CountHelp(characterId, day).Helped, GetMaxHelpRewardPerDay());
        return Math.Min(before + helped.Count(request => request.RequestTime.Date == day.Date), most) - Math.Min(before, most);
    }

    /// <summary>Whether there is somebody whom this member can still help.</summary>
    public bool HasRequestHelp(string characterId) => RequestHelpDict.Values.Any(request => CanHelp(request, characterId));

    private bool CanHelp(GuildRequestHelpData request, string characterId) =>
        request.CharacterId != characterId
        && request.PlayerHelpList.Count < GetMaxPlayerItemHelp()
        && !request.PlayerHelpList.Contains(characterId);

    private ItemAmount GetRequestableItem(int itemDataId) =>
        Array.Find(SystemSetting.GetRequestableItem(Tier), entry => entry.item?.DataId == itemDataId);
}
