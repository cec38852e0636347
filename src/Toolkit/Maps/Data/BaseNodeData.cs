namespace Toolkit;

/// <summary>What changes about a place.</summary>
[Serializable]
public abstract class BaseNodeData
{
    public uint id;
    public object? owner;
}
