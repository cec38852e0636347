namespace Toolkit;

/// <summary>What a thing is that can be upgraded.</summary>
[Serializable]
public abstract class UpgradableMasterData
{
    public uint id;
    public int maxLevel;

    public abstract string DisplayName { get; }

    public abstract string Description { get; }
}
