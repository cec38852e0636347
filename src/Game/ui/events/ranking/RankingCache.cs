using Engine.Storage;

namespace Torvane;

/// <summary>What a ranking said when it was read last. It's good until the next event has been played.</summary>
internal sealed class RankingCache<TAnswer>(string key) where TAnswer : class
{
    private readonly string updateKey = $"NextUpdate{key}";
    private readonly string cacheKey = $"Last{key}Data";
    private TAnswer? answer;

    public bool IsStale => UILeaderboard.NeedUpdate(updateKey);

    public TAnswer? Answer => answer ??= Json.TryFromJson<TAnswer>(Preferences.GetString(cacheKey), out var kept) ? kept : null;

    public void Keep(TAnswer newAnswer, DateTime nextUpdate)
    {
        Preferences.SetString(updateKey, Json.ToJson(nextUpdate));
        Preferences.SetString(cacheKey, Json.ToJson(newAnswer));
        answer = newAnswer;
    }

    public void Forget()
    {
        Preferences.Delete(updateKey);
        Preferences.Delete(cacheKey);
        answer = null;
    }
}
