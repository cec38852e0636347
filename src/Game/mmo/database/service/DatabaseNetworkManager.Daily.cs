/*
 * Keeps the daily reward claims of a user, the daily counters of a character and the state of a
 * character's home. Days are counted in UTC by the clock of this process, not by anything in the
 * request. Claims are read from the users row through ReadClaims, and a claim is written only
 * against the values that were read. Counters and home lie in the characters row, and both home
 * handlers answer through ReadHome.
 */
using Engine.Net;

namespace Torvane;

// What comes back every day, and the rooms of a home.
public partial class DatabaseNetworkManager
{
    protected Task GetDailyTaskList(RequestContext context, GetDailyTaskListReq request, RequestAnswer<GetDailyTaskListResp> answer) =>
        DoAside(answer, store =>
        {
            if (GameInstance.Singleton.dailyRewardCalendar is not { } calendar)
                throw new StoreRefusal();
            // The time is taken once, so the month that is listed and the days that are looked up
            // in the claims belong to the same moment, even around midnight.
            var (today, claimed) = (Time.UtcNow, ReadClaims(store, request.UserId));
            return new GetDailyTaskListResp { DailyRewardList = calendar.GetMonth(today, day => claimed.Has(today, day)) };
        });

    /// <summary>Today's, once. The frame that asks gives it.</summary>
    protected Task ClaimDailyTask(RequestContext context, GetDailyTaskClaimReq request, RequestAnswer<GetDailyTaskClaimResp> answer) =>
        Do(answer, store =>
        {
            Require(store, context, "userId", request.UserId);
            var (today, known) = (Time.UtcNow, ReadClaims(store, request.UserId));
            // Add gives null when today can't be claimed, and then nothing is written. Calendar
            // and claim are both settled before the update, so no day is marked without a reward
            // to name.
            if (GameInstance.Singleton.dailyRewardCalendar is not { } calendar || known.Add(today) is not { } claimed)
                throw new StoreRefusal();
            // The old month and days stand in the condition, so the row is written only if it
            // still holds what was read above. Of two claims that read the same state, the second
            // no longer matches.
            store.Change(
                "update users set claimedMonth = @Month, claimedDays = @Days where userId = @UserId and claimedMonth = @knownMonth and claimedDays = @knownDays",
                new { request.UserId, claimed.Month, claimed.Days, knownMonth = known.Month, knownDays = known.Days });
            // Rewards go by the day of the month: on the 5th it asks the calendar for day 5.
            return new GetDailyTaskClaimResp { rewardItemIds = calendar.GetRewardItemIds(today.Day) };
        });

    protected Task GetUserDaily(RequestContext context, CommonCharacterReq request, RequestAnswer<GetUserDailyResp> answer) =>
        DoAside(answer, store =>
        {
            var (requests, rewards, ticks) = store.Find<(byte, byte, long)>(
                "select dailyRequests, dailyHelpRewards, dailyUpdate from characters where id = @CharacterId", request);
            var last = new DateTime(ticks, DateTimeKind.Utc);
            // Counters of an earlier UTC day are left out of the answer, but the row isn't
            // touched. Saved at 23:59 and asked for at 00:01, they come back at their defaults,
            // with the old LastUpdate. The stored numbers stay until SetUserDaily overwrites them.
            return last.Date < Time.UtcNow.Date
                ? new GetUserDailyResp { LastUpdate = last }
                : new GetUserDailyResp { RequestCount = requests, ReceivedHelpRewardCount = rewards, LastUpdate = last };
        });

    protected Task SetUserDaily(RequestContext context, SetUserDailyReq request, RequestAnswer<CommonResp> answer) =>
        Do(answer, store =>
        {
            Require(store, context, "id", request.CharacterId);
            // The counts are new totals, not amounts to add. The time is stamped here, because
            // GetUserDaily decides by it whether the counts still hold.
            store.Change(
                "update characters set dailyRequests = @RequestCount, dailyHelpRewards = @ReceivedHelpRewardCount, dailyUpdate = @Ticks where id = @CharacterId",
                new { request.CharacterId, request.RequestCount, request.ReceivedHelpRewardCount, Time.UtcNow.Ticks });
            return new CommonResp();
        });

    /// <summary>Without a room, the last one is done.</summary>
    protected Task UpdateBuildHome(RequestContext context, UpdateBuildHomeReq request, RequestAnswer<UpdateBuildHomeResp> answer) =>
        Do(answer, store =>
        {
            Require(store, context, "id", request.CharacterId);
            store.Change("update characters set homeRoomId = @RoomId, homeCompletedTime = @CompletedTime where id = @CharacterId", request);
            // Room 0 means that nothing is being built. Only then does the claim time move to now;
            // starting a room leaves it as it was.
            if (request.RoomId == 0)
                store.Execute("update characters set homeLastClaimTime = @Ticks where id = @CharacterId", new { request.CharacterId, Time.UtcNow.Ticks });
            return ReadHome(store, request.CharacterId);
        });

    protected Task GetBuildHomeData(RequestContext context, CommonCharacterReq request, RequestAnswer<UpdateBuildHomeResp> answer) =>
        DoAside(answer, store => ReadHome(store, request.CharacterId));

    /// <summary>
    /// The aliases have to match the property names of the response, since the row is mapped
    /// straight onto it. A character without a row gives an empty response instead of null.
    /// </summary>
    private static UpdateBuildHomeResp ReadHome(StoreSession store, string? id) =>
        store.Find<UpdateBuildHomeResp>(
            "select homeRoomId as RoomId, homeCompletedTime as CompletedTime, homeLastClaimTime as LastClaimTime from characters where id = @id", new { id })
        ?? new UpdateBuildHomeResp();

    private static DailyClaims ReadClaims(StoreSession store, string? userId)
    {
        var (month, days) = store.Find<(int, int)>("select claimedMonth, claimedDays from users where userId = @userId", new { userId });
        return new DailyClaims(month, days);
    }
}
