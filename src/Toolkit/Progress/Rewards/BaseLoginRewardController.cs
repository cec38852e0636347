namespace Toolkit;

/// <summary>Tells which rewards can be claimed. It changes no record and looks at no clock: a game does that when it hands them out.</summary>
public abstract class BaseLoginRewardController<tMaster, tClaim> where tMaster : BaseLoginRewardMasterData where tClaim : BaseClaimLogData, new()
{
    protected Dictionary<uint, List<tMaster>> masterDictByType = [];
    protected Dictionary<uint, tClaim> claimDataByType = [];

    public virtual void InitMasterData(tMaster[] masterData) =>
        masterDictByType = masterData.GroupBy(master => master.rewardType).ToDictionary(group => group.Key, group => group.ToList());

    public virtual void InitData(Dictionary<uint, tClaim> dataByType) => claimDataByType = dataByType;

    public tMaster[] GetMasterDataByType(uint type)
    {
        if (masterDictByType.TryGetValue(type, out var masters))
            return [.. masters];
        Log.Warning($"Cannot fint master data of type {type}");
        return [];
    }

    public tClaim GetDataByType(uint type) => claimDataByType.GetValueOrDefault(type) ?? new tClaim();

    /// <summary>One after the other. -1 if all are claimed.</summary>
    protected virtual int GetSingleClaimRewardIndex(uint rewardType, out int lastClaimedIndex)
    {
        var count = GetDataByType(rewardType).count;
        lastClaimedIndex = count - 1;
        return count < GetMasterDataByType(rewardType).Length ? count : -1;
    }

    /// <summary>All whose points are reached. The progress is a share of the last one's points and may be above 1.</summary>
    protected virtual List<int> GetChainRewardProgressIndexes(uint rewardType, out int lastClaimedIndex, out float progress)
    {
        var claim = GetDataByType(rewardType);
        var masters = GetMasterDataByType(rewardType);
        progress = masters.Length > 0 && masters[^1].step > 0 ? (float)claim.progressPoint / masters[^1].step : 0;
        lastClaimedIndex = claim.count - 1;
        var indexes = new List<int>();
        for (var i = Math.Max(0, claim.count); i < masters.Length; i++)
        {
            if (claim.progressPoint >= masters[i].step)
                indexes.Add(i);
        }
        return indexes;
    }
}
