namespace Toolkit;

/// <summary>Draws results by their chance. What each brings is added to <see cref="rewardState"/> by the derived game.</summary>
public class RandomMachineController<tMasterData> where tMasterData : RandomMachineMasterData
{
    private const int All = 10000;

    protected Dictionary<uint, tMasterData> masterDict = [];
    protected StateManager<uint> rewardState = null!;

    public uint CurrentResultId;

    /// <summary>The machine may begin again.</summary>
    public bool IsReady { get; set; }

    public virtual void Init(tMasterData[] masterDatas)
    {
        masterDict = masterDatas.ToDictionary(master => master.id);
        InitState();
    }

    /// <summary>Hands out the present result, also if it's the same as before.</summary>
    public virtual void ExecuteReward() => rewardState.Change(CurrentResultId);

    public virtual void ChangeRewardState(uint newState)
    {
        if (newState != rewardState.Current)
            rewardState.Change(newState);
    }

    /// <summary>The place in the table, from 1 on; one more than there are if the chances leave something over.</summary>
    public virtual uint RandomResult()
    {
        var result = Choose(SharedRandom.Range(0, All));
        SetResult(result);
        return result;
    }

    public tMasterData GetMasterData(uint id) => masterDict[id];

    public virtual void SetResult(uint resultId) => CurrentResultId = resultId;

    protected virtual void InitState() => rewardState = new StateManager<uint>(connectAll: true);

    internal uint Choose(int drawn)
    {
        var place = 1u;
        foreach (var master in masterDict.Values)
        {
            drawn -= master.chance;
            if (drawn <= 0)
                return place;
            place++;
        }
        return place;
    }
}
