/*
 * Lists the month's daily rewards, hands out today's, and sells the pass that adds a second reward
 * to each day. Claim and BuyPass are rules run by Handle, which finds the sender, lets only one
 * such request per user run at a time, reads the month and sends the answer. Both check what they
 * can beforehand and then go through the network manager's Exchange, where the database call
 * decides whether the gain is kept. Reading the month also passes on a pass held by another
 * character of the same user.
 */
using Engine.Net;

namespace Torvane;

/// <summary>What the days give. A request names no day: the server's clock knows which one it is.</summary>
public partial class MMOServerDailyRewardMessageHandlers : Component, IServerDailyRewardMessageHandlers
{
    // Their last request isn't answered yet.
    private readonly HashSet<string> busy = [];

    /// <summary>
    /// Doesn't enter the user in busy, as it claims and sells nothing.
    /// </summary>
    public async Task HandleRequestDailyRewardList(RequestContext context, EmptyMessage request, RequestAnswer<ResponseDailyRewardListMessage> answer)
    {
        if (ServerRequest.FindSender(context, answer) is not { } character)
            return;
        if (await ReadMonth(character) is { } month)
            answer(ResponseCode.Success, new() { dailyRewards = month });
        else
            answer(ResponseCode.Error, new() { message = UITextKeys.UI_ERROR_SERVICE_NOT_AVAILABLE });
    }

    public Task HandleRequestDailyRewardClaim(RequestContext context, EmptyMessage request, RequestAnswer<ClaimDailyRewardResp> answer) =>
        Handle(context, answer, Claim);

    public Task HandleRequestDailyRewardBuyPass(RequestContext context, EmptyMessage request, RequestAnswer<ClaimDailyRewardResp> answer) =>
        Handle(context, answer, BuyPass);

    private static IDatabaseClient? Database => BaseGameNetworkManager.Singleton?.DatabaseClient;

    private async Task Handle(
        RequestContext context, RequestAnswer<ClaimDailyRewardResp> answer,
        Func<IPlayerCharacterData, List<DailyRewardData>, Task<(UITextKeys, List<RewardedItem>)>> rule)
    {
        if (ServerRequest.FindSender(context, answer) is not { } character)
            return;
        // This refusal stands unless the rule runs, so it also answers a user who is still busy
        // and a month that couldn't be read.
        var (message, rewards) = (UITextKeys.UI_ERROR_SERVICE_NOT_AVAILABLE, new List<RewardedItem>());
        // Add returns false if the user is already in the set. The key is the user and not the
        // character, because the days are claimed for all of a user's characters.
        if (busy.Add(character.UserId))
        {
            try
            {
                if (await ReadMonth(character) is { } month)
                    (message, rewards) = await rule(character, month);
            }
            finally
            {
                // In finally, because an exception would otherwise leave the user in the set and
                // have all later claims refused.
                busy.Remove(character.UserId);
            }
        }
        answer(message == UITextKeys.NONE ? ResponseCode.Success : ResponseCode.Error, new() { message = message, rewardItems = rewards });
    }

    private static async Task<List<DailyRewardData>?> ReadMonth(IPlayerCharacterData character)
    {
        if (Database is not { } database)
            return null;
        var month = await database.GetDailyTaskListAsync(new() { UserId = character.UserId });
        if (!month.IsSuccess)
            return null;
        // Has to come before the rules run, since they ask whether this very character holds the
        // pass.
        await SharePass(database, character);
        return month.Response.DailyRewardList;
    }

    // The days are claimed for all characters of a user, so they have one pass as well.
    private static async Task SharePass(IDatabaseClient database, IPlayerCharacterData character)
    {
        var now = Time.UtcNow;
        // Spares the database a read when there is nothing to share.
        if (DailyRewardPass.IsHeld(character, now))
            return;
        var others = await database.ReadCharactersAsync(new() { UserId = character.UserId });
        if (others.IsSuccess && others.Response.List?.Exists(other => DailyRewardPass.IsHeld(other, now)) == true)
            DailyRewardPass.Give(character, now);
    }

    private static async Task<(UITextKeys, List<RewardedItem>)> Claim(IPlayerCharacterData character, List<DailyRewardData> month)
    {
        var now = Time.UtcNow;
        var today = month.Find(entry => (entry.year, entry.month, entry.day) == (now.Year, now.Month, now.Day));
        // A day that isn't in the list gets the same refusal as one that was claimed.
        if (today is null || today.isClaimed)
            return (UITextKeys.UI_ERROR_MAIL_CLAIM_ALREADY_CLAIMED, []);
        var hasPass = DailyRewardPass.IsHeld(character, now);
        // These rewards only serve to test for room. Those that are given are made anew below,
        // with seeds of their own, and the same list goes into the answer.
        if (character.IncreasingItemsWillOverwhelming(MakeRewards(today.rewardItemIds, hasPass)))
            return (UITextKeys.UI_ERROR_WILL_OVERWHELMING, []);
        // The database has the last word: another server may have been asked at the same moment.
        var rewards = MakeRewards(today.rewardItemIds, hasPass);
        // The gain works on the receiver that Exchange hands it, so use that parameter and not the
        // captured character.
        var (isKept, _) = await BaseGameNetworkManager.Singleton!.Exchange(
            character, null, () => Database!.GetDailyTaskClaimAsync(new() { UserId = character.UserId }), gain: receiver => Give(receiver, rewards));
        return isKept ? (UITextKeys.NONE, rewards) : (UITextKeys.UI_ERROR_MAIL_CLAIM_ALREADY_CLAIMED, []);
    }

    /// <summary>Days that were claimed without the pass give their second reward now.</summary>
    private static async Task<(UITextKeys, List<RewardedItem>)> BuyPass(IPlayerCharacterData character, List<DailyRewardData> month)
    {
        var now = Time.UtcNow;
        // Without a calendar the price is 0, and a price below 1 means that no pass is for sale.
        var price = GameInstance.Singleton.dailyRewardCalendar?.passCash ?? 0;
        if (price < 1 || DailyRewardPass.IsHeld(character, now))
            return (UITextKeys.UI_ERROR_SERVICE_NOT_AVAILABLE, []);
        // A quick refusal from the amount known here; the database call below decides whether the
        // cash is really there.
        if (character.UserCash < price)
            return (UITextKeys.UI_ERROR_NOT_ENOUGH_CASH, []);
        // Skip(1) drops the reward already given, and false then takes one of the rest: ids 10,
        // 20, 30 give only 20. Unclaimed days are left out, as they give both rewards when
        // claimed.
        List<RewardedItem> late = [.. month.Where(entry => entry.isClaimed).SelectMany(entry => MakeRewards([.. entry.rewardItemIds.Skip(1)], false))];
        if (character.IncreasingItemsWillOverwhelming(late))
            return (UITextKeys.UI_ERROR_WILL_OVERWHELMING, []);
        // The price goes out as a negative change, and the pass and the late rewards are given
        // together in one gain.
        var (isPaid, payment) = await BaseGameNetworkManager.Singleton!.Exchange(
            character, null, () => Database!.ChangeCashAsync(new() { UserId = character.UserId, ChangeAmount = -price }), gain: buyer =>
            {
                DailyRewardPass.Give(buyer, now);
                Give(buyer, late);
            });
        if (!isPaid)
            return (UITextKeys.UI_ERROR_NOT_ENOUGH_CASH, []);
        // Takes the balance the database reports instead of subtracting the price here. Without a
        // payment the known amount stays.
        if (payment is { } account)
            character.UserCash = account.Cash;
        return (UITextKeys.NONE, late);
    }

    private static void Give(IPlayerCharacterData character, List<RewardedItem> rewards)
    {
        character.IncreaseItems(rewards);
        character.FillEmptySlots();
    }

    private static List<RewardedItem> MakeRewards(int[] itemIds, bool withPass)
    {
        var rewards = new List<RewardedItem>();
        // Takes the first id, or the first two with the pass; a shorter list simply gives fewer.
        // An id that isn't a known item adds nothing, and no later one moves up for it.
        foreach (var itemId in itemIds.Take(withPass ? 2 : 1))
        {
            if (GameInstance.Items.TryGetValue(itemId, out var item))
                rewards.Add(new() { item = item, level = 1, amount = 1, randomSeed = SharedRandom.Range(int.MinValue, int.MaxValue) });
        }
        return rewards;
    }
}
