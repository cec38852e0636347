namespace Toolkit;

/// <summary>So many of an item.</summary>
[Serializable]
public abstract class BaseReward
{
    /// <summary>What kind of reward, as the game numbers them.</summary>
    public uint type;

    public uint masterItemId;
    public uint amount;
}
