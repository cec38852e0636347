namespace Toolkit;

/// <summary>One thing that a machine may give.</summary>
[Serializable]
public abstract class RandomMachineMasterData
{
    public uint id;
    public string rewardName = "";
    public string rewardKey = "";
    public int amount;

    /// <summary>Ten-thousandths.</summary>
    public int chance;
}
