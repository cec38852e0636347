using Newtonsoft.Json.Linq;

namespace Toolkit;

/// <summary>A place on a map. Its links lead one way.</summary>
[Serializable]
public abstract class BaseNodeMasterData
{
    public uint id;
    public uint type;
    public Vector3Cm position = new();
    public Vector3Cm rotation = new();
    public uint[]? connectNodeIds;

    /// <summary>For the game to read.</summary>
    public JRaw? payload;

    /// <summary>What <see cref="connectNodeIds"/> names, in the same order; worked out when the map is shown.</summary>
    internal BaseNodeMasterData?[]? ConnectNodes { get; set; }

    public virtual void Connect(BaseNodeMasterData node)
    {
        connectNodeIds ??= [];
        ConnectNodes ??= [];
        if (connectNodeIds.Contains(node.id))
            return;
        connectNodeIds = [.. connectNodeIds, node.id];
        ConnectNodes = [.. ConnectNodes, node];
    }

    public virtual void Disconnect(BaseNodeMasterData node)
    {
        connectNodeIds = Without(connectNodeIds, node.id);
        ConnectNodes = Without(ConnectNodes, node);
    }

    private static T[]? Without<T>(T[]? items, T item)
    {
        var index = items is null ? -1 : Array.IndexOf(items, item);
        return index < 0 ? items : [.. items![..index], .. items[(index + 1)..]];
    }
}
