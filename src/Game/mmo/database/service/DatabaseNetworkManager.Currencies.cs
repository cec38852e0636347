/*
 * Reads and writes the gold, cash and vipExp columns of a user's row. The reads go through
 * DoAside, so a failing question leaves the rest of its frame alone, while the changes go through
 * Do and share the fate of their frame. Each change first passes Require with the user id, and
 * answers with the new total.
 */
using Engine.Net;

namespace Torvane;

// What users own, whichever character they play. Nothing falls below 0.
public partial class DatabaseNetworkManager
{
    protected Task GetGold(RequestContext context, GetGoldReq request, RequestAnswer<GoldResp> answer) =>
        DoAside(answer, store => new GoldResp { Gold = store.Find<int>("select gold from users where userId = @UserId", request) });

    protected Task ChangeGold(RequestContext context, ChangeGoldReq request, RequestAnswer<GoldResp> answer) =>
        Do(answer, store =>
        {
            Require(store, context, "userId", request.UserId);
            // Sum and range test are one statement, so no other change can slip in between them.
            // With 100 gold, a change of -150 gives -50, no row matches and nothing is written.
            // The upper end is the largest int, which is how the total is read back.
            store.Change("update users set gold = gold + @ChangeAmount where userId = @UserId and gold + @ChangeAmount between 0 and 2147483647", request);
            return new GoldResp { Gold = store.Find<int>("select gold from users where userId = @UserId", request) };
        });

    protected Task GetCash(RequestContext context, GetCashReq request, RequestAnswer<CashResp> answer) =>
        DoAside(answer, store => new CashResp { Cash = store.Find<int>("select cash from users where userId = @UserId", request) });

    protected Task ChangeCash(RequestContext context, ChangeCashReq request, RequestAnswer<CashResp> answer) =>
        Do(answer, store =>
        {
            Require(store, context, "userId", request.UserId);
            store.Change("update users set cash = cash + @ChangeAmount where userId = @UserId and cash + @ChangeAmount between 0 and 2147483647", request);
            // Read after the update within the same operation, so the answer is the total and not
            // the amount that was added.
            return new CashResp { Cash = store.Find<int>("select cash from users where userId = @UserId", request) };
        });

    protected Task GetVipExp(RequestContext context, GetVipExpReq request, RequestAnswer<VipExpResp> answer) =>
        DoAside(answer, store => new VipExpResp { VipExp = store.Find<int>("select vipExp from users where userId = @UserId", request) });

    /// <summary>The amount is the new total.</summary>
    protected Task ChangeVipExp(RequestContext context, ChangeVipExpReq request, RequestAnswer<VipExpResp> answer) =>
        Do(answer, store =>
        {
            Require(store, context, "userId", request.UserId);
            // Replaces instead of adding: with 50 stored and 30 sent, 30 remains. That is why the
            // answer can repeat the request without reading the row again.
            store.Change("update users set vipExp = @ChangeAmount where userId = @UserId", request);
            return new VipExpResp { VipExp = request.ChangeAmount };
        });
}
