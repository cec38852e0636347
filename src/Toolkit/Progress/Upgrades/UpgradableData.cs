namespace Toolkit;

/// <summary>A thing in its place, at its present level.</summary>
[Serializable]
public abstract class UpgradableData<tMasterData> where tMasterData : UpgradableMasterData
{
    public uint id;
    public uint masterId;
    public uint slotId;
    public int level;

    /// <summary>What leaving each level takes.</summary>
    protected internal BaseCondition[][]? UpgradeConditions;

    internal tMasterData MasterData = null!;

    /// <summary>What it looks like now.</summary>
    public abstract string AssetKey { get; }
}
