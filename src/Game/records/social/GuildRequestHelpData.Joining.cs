namespace Torvane;

public partial class GuildRequestHelpData
{
    /// <summary>
    /// The requests of a guild with what a part of its members has made of them. A new one whose number is taken gets the next; what
    /// was collected before today is left out.
    /// </summary>
    public static GuildRequestHelpData[] Join(IEnumerable<GuildRequestHelpData> known, IEnumerable<GuildRequestHelpData> changed, DateTime now)
    {
        var all = known.ToDictionary(request => request.RequestId);
        foreach (var request in changed)
        {
            if (all.TryGetValue(request.RequestId, out var same) && (same.CharacterId, same.RequestTime) == (request.CharacterId, request.RequestTime))
            {
                same.PlayerHelpList = [.. same.PlayerHelpList.Union(request.PlayerHelpList)];
                same.IsFulfilled |= request.IsFulfilled;
                same.IsCompleted |= request.IsCompleted;
                continue;
            }
            if (same is not null)
                request.RequestId = all.Keys.Max() + 1;
            all[request.RequestId] = request;
        }
        return [.. all.Values.Where(request => !request.IsCompleted || request.RequestTime.Date >= now.Date)];
    }
}
