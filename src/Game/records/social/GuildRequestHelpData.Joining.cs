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
            var isTaken = all.TryGetValue(request.RequestId, out var same);
            if (!request.IsSameAs(same))
                same = all.Values.FirstOrDefault(request.IsSameAs); // by the number that it got instead
            if (same is not null)
            {
                same.PlayerHelpList = [.. same.PlayerHelpList.Union(request.PlayerHelpList)];
                same.IsFulfilled |= request.IsFulfilled;
                same.IsCompleted |= request.IsCompleted;
                continue;
            }
            if (isTaken)
                request.RequestId = all.Keys.Max() + 1;
            all[request.RequestId] = request;
        }
        return [.. all.Values.Where(request => !request.IsCompleted || request.RequestTime.Date >= now.Date)];
    }

    private bool IsSameAs(GuildRequestHelpData? other) => (CharacterId, RequestTime) == (other?.CharacterId, other?.RequestTime);
}
