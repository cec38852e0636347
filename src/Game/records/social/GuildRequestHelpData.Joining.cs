namespace Torvane;

public partial class GuildRequestHelpData
{
    private const int DaysKept = 2;

    /// <summary>
    /// The requests of a guild with those that are new. One whose number is taken gets the next. What was collected long ago is left out;
    /// what is as old can't come in any more, so no old copy brings it back.
    /// </summary>
    public static GuildRequestHelpData[] Join(IEnumerable<GuildRequestHelpData> known, IEnumerable<GuildRequestHelpData> asked, DateTime now)
    {
        var end = now.AddDays(-DaysKept);
        var all = known.Where(request => !request.IsCompleted || request.RequestTime > end).ToDictionary(request => request.RequestId);
        foreach (var request in asked)
        {
            if (request.RequestTime <= end || all.Values.Any(request.IsSameAs))
                continue;
            if (all.ContainsKey(request.RequestId))
                request.RequestId = all.Keys.Max() + 1;
            all[request.RequestId] = request;
        }
        return [.. all.Values];
    }

    /// <summary>Its number may be another one.</summary>
    public bool IsSameAs(GuildRequestHelpData other) => (CharacterId, RequestTime) == (other.CharacterId, other.RequestTime);
}
