/*
 * Fills a row of items from a table of rewards. The two public entry points differ only in the
 * callback and in whether one or several entries can be claimed, and both end in the protected
 * InitPanel. That one matches items and rewards by place, gives claimable items a click handler,
 * and lets StatusOf decide how each is shown. The view keeps no record of claims, so it must be
 * filled again after one to show the change.
 */
using Brevant;
using Engine.Widgets;
using static Toolkit.BaseUIRewardItem;

namespace Toolkit;

/// <summary>A row of rewards. What is claimed, can be claimed or has to wait is worked out anew at each call.</summary>
public class BaseLoginRewardView<tItem, tMaster> : BaseDialog where tItem : BaseUIRewardItem where tMaster : BaseLoginRewardMasterData
{
    public tItem[] rewardItemList = [];
    public Image? progressImage;

    /// <summary>With the entry that follows and its place, if there is one.</summary>
    public delegate void OnClaimContinuousDelegate(tMaster data, tItem item, tMaster? nextData, tItem? nextItem);

    /// <summary>For rewards that are claimed one by one.</summary>
    public virtual void InitPanel(tMaster[] masters, int claimedIndex, int claimingIndex, CALLBACK<tMaster, tItem>? OnClaim, float progress) =>
        InitPanel(masters, claimedIndex, claimingIndex >= 0 ? [claimingIndex] : [], progress, null, OnClaim);

    /// <summary>For rewards that points unlock.</summary>
    public virtual void InitPanelChainReward(
        tMaster[] masters, int claimedIndex, List<int> claimingIndexes, OnClaimContinuousDelegate? OnChainClaim, float progress) =>
        InitPanel(masters, claimedIndex, claimingIndexes, progress, OnChainClaim, null);

    /// <summary>
    /// Expects claimingIndexes in rising order, since StatusOf takes the first as the lowest. A
    /// lastClaimedIndex of -1 means that nothing is claimed yet.
    /// </summary>
    protected virtual void InitPanel(
        tMaster[] masters, int lastClaimedIndex, List<int> claimingIndexes, float progress,
        OnClaimContinuousDelegate? OnChainClaim, CALLBACK<tMaster, tItem>? OnClaimOnce)
    {
        progressImage?.Fill = progress;
        for (var i = 0; i < rewardItemList.Length; i++)
        {
            // The handlers run after the loop, when the shared i has already reached the length of
            // the list, so each needs its own copy.
            var index = i;
            // Items without a reward are hidden. They are switched on again when a longer table
            // comes, as the row is reused.
            rewardItemList[i].GameObject.SetActive(i < masters.Length);
            if (i >= masters.Length)
                continue;
            CALLBACK? onClick = null;
            if (claimingIndexes.Contains(i))
            {
                // The chained callback wins if both are given. A claimable item with neither is
                // passed over and isn't set up.
                if (OnChainClaim is not null)
                    onClick = () => ClaimChained(masters, index, OnChainClaim);
                else if (OnClaimOnce is not null)
                    onClick = () => OnClaimOnce(masters[index], rewardItemList[index]);
                else
                    continue;
            }
            SetRewardItem(rewardItemList[i], onClick, StatusOf(i, lastClaimedIndex, claimingIndexes));
        }
    }

    /// <summary>
    /// Called for each visible item that is set up; onClick is null when its reward can't be
    /// claimed now.
    /// </summary>
    protected virtual void SetRewardItem(tItem item, CALLBACK? onClick, eClaimStatus claimStatus)
    {
        item.Init(onClick);
        item.SetClaimed(claimStatus);
    }

    // Only the first that can be claimed is open.
    private static eClaimStatus StatusOf(int index, int lastClaimedIndex, List<int> claimingIndexes)
    {
        // With a last claimed index of 1 and [2, 3] claimable, items 0 and 1 are Claimed, 2 is
        // CanBeClaimed and 3 is Unclaimed until 2 has been taken.
        if (index <= lastClaimedIndex)
            return eClaimStatus.Claimed;
        if (claimingIndexes.Count == 0 || index > claimingIndexes[0])
            return eClaimStatus.Unclaimed;
        return index == claimingIndexes[0] ? eClaimStatus.CanBeClaimed : eClaimStatus.Claimed;
    }

    private void ClaimChained(tMaster[] masters, int index, OnClaimContinuousDelegate claim)
    {
        // The next entry needs both a reward and an item. With seven rewards but five items, the
        // one at 4 has no next, and the callback gets null for both.
        var hasNext = index + 1 < masters.Length && index + 1 < rewardItemList.Length;
        claim(masters[index], rewardItemList[index], hasNext ? masters[index + 1] : null, hasNext ? rewardItemList[index + 1] : null);
    }
}
