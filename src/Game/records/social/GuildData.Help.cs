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

    /// <summary>Whether there is somebody whom this member can still help.</summary>
    public bool HasRequestHelp(string characterId) => RequestHelpDict.Values.Any(request =>
        request.CharacterId != characterId
        && request.PlayerHelpList.Count < GetMaxPlayerItemHelp()
        && !request.PlayerHelpList.Contains(characterId));
}
