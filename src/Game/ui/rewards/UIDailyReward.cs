/*
 * Fetches the month's daily rewards and the player's cash, and lists one entry per day. Opening
 * the panel calls Refresh, which sends both requests; the reward answer is stored in dailyRewards
 * and drawn by UpdateData, the cash answer goes straight to its label. Claiming or buying the pass
 * changes nothing locally: their answers lead to another Refresh, and the new list brings the new
 * state. Each answer is first passed on to the shared client actions, then checked by HasFailed
 * before the panel is touched.
 */
using Engine.Net;
using Engine.Widgets;

namespace Torvane;

/// <summary>What the days of this month give. It asks the server whenever it opens, and after each claim.</summary>
public partial class UIDailyReward : UIBase
{
    public UILocaleKeySetting formatKeyCash = new(UIFormatKeys.UI_FORMAT_CASH);
    public TextWrapper? uiTextCash;

    /// <summary>Nothing asks for it.</summary>
    public UIDailyRewardItem? uiDialog;

    public UIDailyRewardItem? uiPrefab;
    public Transform? uiContainer;
    public UIRewarding? uiRewarding;

    /// <summary>Can be pressed once a day.</summary>
    [Authored] private Button? claim;

    /// <summary>The largest of them.</summary>
    [Authored] private UIDailyRewardItem? today;

    /// <summary>Not there on a month's last day.</summary>
    [Authored] private UIDailyRewardItem? tomorrow;

    /// <summary>Then only this says that there will be more.</summary>
    [Authored] private GameObject? untilNextMonth;

    private List<DailyRewardData> dailyRewards = [];

    /// <summary>
    /// Made on first use and then kept, with the prefab and container as they are at that moment.
    /// </summary>
    public UIList CacheList => field ??= Add<UIList>().With(uiPrefab?.GameObject, uiContainer);

    public void Refresh()
    {
        GameInstance.ClientDailyRewardHandlers?.RequestDailyRewardList(ResponseInfoDailyReward);
        GameInstance.ClientCashShopHandlers?.RequestCashShopInfo(ResponseInfo);
    }

    public virtual void UpdateData()
    {
        var isReady = dailyRewards.Exists(reward => !reward.isClaimed && UIDailyRewardItem.IsToday(reward));
        // Ends the busy state that OnClickClaim began. The button thus stays busy through the
        // claim and the refresh after it, until the new list is here.
        claim?.IsBusy = false;
        claim?.AllowIf(isReady, "TEXT_TAKEN_TODAY", Reason.Hint);
        // Index of the earliest claimed day, or -1 if none is claimed yet.
        var firstTaken = dailyRewards.FindIndex(reward => reward.isClaimed);
        // The index after today's. With 30 days and today at index 11 it is 12; today at index 29
        // gives 30, which is past the end, so there is no tomorrow. If today isn't in the list, -1
        // + 1 gives 0, which the check for next > 0 rules out.
        var next = dailyRewards.FindIndex(UIDailyRewardItem.IsToday) + 1;
        tomorrow?.SetVisible(next > 0 && next < dailyRewards.Count);
        untilNextMonth?.SetActive(!isReady && next == dailyRewards.Count);
        if (tomorrow?.IsVisible() == true)
            tomorrow.Setup(dailyRewards[next], GameInstance.PlayingCharacterEntity, next);
        CacheList.Generate(dailyRewards, (index, reward, made) =>
        {
            if (made?.Get<UIDailyRewardItem>() is not { } entry)
                return;
            // Only days after the first claimed one count as missed: if index 4 was the first, 5
            // and later can be, 0 to 3 can't. Set before Setup, because the entry reads it when it
            // decides on its missed mark.
            entry.WasAwaited = firstTaken >= 0 && index > firstTaken;
            entry.Setup(reward, GameInstance.PlayingCharacterEntity, index);
            entry.Show();
            if (UIDailyRewardItem.IsToday(reward))
                today?.Setup(reward, GameInstance.PlayingCharacterEntity, index);
        });
    }

    /// <summary>For a button. The server gives what today gives.</summary>
    public virtual void OnClickClaim()
    {
        claim?.IsBusy = true;
        GameInstance.ClientDailyRewardHandlers?.RequestDailyRewardClaim(new() { claimAll = false, day = 1 }, ResponseInfoDailyClaim);
    }

    /// <summary>
    /// Sends the request without asking; DailyPassQuestion hands this method to its confirm popup.
    /// </summary>
    public virtual void OnClickBuyPass() => GameInstance.ClientDailyRewardHandlers?.RequestBuyPass(ResponseInfoBuyPass);

    protected override void OnEnabled() => Refresh();

    protected virtual void ResponseInfoDailyReward(ResponseContext requestHandler, ResponseCode responseCode, ResponseDailyRewardListMessage response)
    {
        // Comes before the checks, so that other listeners such as DailyRewardSign hear of the
        // answer even if this panel is gone.
        ClientDailyRewardActions.ResponseDailyRewardList(requestHandler, responseCode, response);
        if (HasFailed(responseCode, response.message) || response.dailyRewards is null)
            return;
        dailyRewards = response.dailyRewards;
        UpdateData();
    }

    protected virtual void ResponseInfo(ResponseContext requestHandler, ResponseCode responseCode, ResponseCashShopInfoMessage response)
    {
        ClientCashShopActions.ResponseCashShopInfo(requestHandler, responseCode, response);
        if (!HasFailed(responseCode, response.message))
            uiTextCash.ShowCash(formatKeyCash, response.cash);
    }

    protected virtual void ResponseInfoDailyClaim(ResponseContext requestHandler, ResponseCode responseCode, ClaimDailyRewardResp response)
    {
        ClientDailyRewardActions.ResponseDailyRewardClaim(requestHandler, responseCode, response);
        if (HasFailed(responseCode, response.message))
        {
            // HasFailed is also true when the panel no longer exists, so that has to be told apart
            // here. After a real failure the list is fetched again, which also frees the claim
            // button.
            if (this.Exists())
                Refresh();
            return;
        }
        if (response.rewardItems is not null && uiRewarding.Exists())
        {
            uiRewarding.ShowData(new(0, 0, 0, response.rewardItems));
        }
        Refresh();
    }

    protected virtual void ResponseInfoBuyPass(ResponseContext requestHandler, ResponseCode responseCode, ClaimDailyRewardResp response)
    {
        ClientDailyRewardActions.ResponseBuyPass(requestHandler, responseCode, response);
        if (!HasFailed(responseCode, response.message))
            Refresh();
    }

    /// <summary>
    /// The message is handled first, so that an error is shown even after the panel is gone. True
    /// means that the caller must leave the panel alone.
    /// </summary>
    private bool HasFailed(ResponseCode code, UITextKeys message) =>
        GameNetworkingReponseUtils.ShowUnhandledResponseMessageDialog(code, message) || !this.Exists();
}
