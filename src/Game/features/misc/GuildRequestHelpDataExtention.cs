/*
 * Searches and filters arrays of guild help requests. No method changes the array it gets, so a
 * caller of Remove must keep the result.
 */
using Torvane;

namespace Brevant;

public static class GuildRequestHelpDataExtention
{
    /// <summary>
    /// Without onlyNotCompleted, completed requests come back too; no match gives an empty array.
    /// </summary>
    public static GuildRequestHelpData[] GetRequestHelpDataFromCharacterId(this GuildRequestHelpData[] requests, string characterId, bool onlyNotCompleted) =>
        Array.FindAll(requests, request => request.CharacterId == characterId && !(onlyNotCompleted && request.IsCompleted));

    /// <summary>Whether the character could help somebody.</summary>
    public static bool HasHelpRequest(this GuildRequestHelpData[] requests, string ignoreCharacterId)
    {
        var most = GameInstance.Singleton.SocialSystemSetting.MaxPlayerItemHelpCount;
        // One request is enough: somebody else's, with room for another helper, that this
        // character hasn't helped yet.
        return Array.Exists(requests, request =>
            request.CharacterId != ignoreCharacterId && request.PlayerHelpList.Count < most && !request.PlayerHelpList.Contains(ignoreCharacterId));
    }

    /// <summary>The others; the same list if there is none of that number.</summary>
    public static GuildRequestHelpData[] Remove(this GuildRequestHelpData[] requests, int requestId)
    {
        // Takes out only the first request with this number.
        var index = Array.FindIndex(requests, request => request.RequestId == requestId);
        return index < 0 ? requests : [.. requests[..index], .. requests[(index + 1)..]];
    }
}
