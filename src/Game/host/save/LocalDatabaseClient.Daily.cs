/*
 * Lists the daily rewards and gives out today's, by UTC. Claims are kept both on the character and
 * in memory, and FindClaims takes the later of the two records before anything is shown or given.
 */
namespace Torvane;

internal sealed partial class LocalDatabaseClient
{
    private static readonly int savedMonth = GenericUtils.GenerateHashId("DailyRewardMonth");
    private static readonly int savedDays = GenericUtils.GenerateHashId("DailyRewardDays");

    // Guests bring their own records. One that is older than the last claim mustn't bring the reward back.
    private readonly Dictionary<string, DailyClaims> claims = [];

    private static DailyRewardCalendar? Calendar => GameInstance.Singleton.dailyRewardCalendar;

    public Task<DatabaseApiResult<GetDailyTaskListResp>> GetDailyTaskListAsync(GetDailyTaskListReq request)
    {
        if (!TryFind(request.UserId, out var player) || Calendar is not { } calendar)
            return Task.FromResult(new DatabaseApiResult<GetDailyTaskListResp> { IsError = true });
        var (today, claimed) = (Time.UtcNow, FindClaims(player));
        var month = calendar.GetMonth(today, day => claimed.Has(today, day));
        return Task.FromResult(new DatabaseApiResult<GetDailyTaskListResp> { Response = new() { DailyRewardList = month } });
    }

    /// <summary>That of today.</summary>
    public Task<DatabaseApiResult<GetDailyTaskClaimResp>> GetDailyTaskClaimAsync(GetDailyTaskClaimReq request)
    {
        var today = Time.UtcNow;
        // Add gives null if today or a later day is already taken. With days 1 and 3 claimed, Days
        // is 5; on day 4, 5 >> 3 is 0, so the claim passes and Days becomes 13. A second try finds
        // 13 >> 3 = 1 and fails.
        if (!TryFind(request.UserId, out var player) || Calendar is not { } calendar || FindClaims(player).Add(today) is not { } claimed)
            return Task.FromResult(new DatabaseApiResult<GetDailyTaskClaimResp> { IsError = true });
        claims[player.UserId] = claimed;
        player.SetPrivateInt32(savedMonth, claimed.Month);
        player.SetPrivateInt32(savedDays, claimed.Days);
        return Task.FromResult(new DatabaseApiResult<GetDailyTaskClaimResp> { Response = new() { rewardItemIds = calendar.GetRewardItemIds(today.Day) } });
    }

    /// <summary>
    /// A user not yet in the dictionary counts as month 0, which loses to any real month.
    /// </summary>
    private DailyClaims FindClaims(IPlayerCharacterData player) =>
        DailyClaims.Later(new(player.GetPrivateInt32(savedMonth), player.GetPrivateInt32(savedDays)), claims.GetValueOrDefault(player.UserId));
}
