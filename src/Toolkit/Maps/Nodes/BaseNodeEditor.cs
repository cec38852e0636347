/*
 * Holds the nodes being edited by id, and keeps links consistent when one is removed.
 */
namespace Toolkit;

/// <summary>Places that are being edited.</summary>
public abstract class BaseNodeEditor<T1> where T1 : BaseNodeMasterData
{
    public Dictionary<uint, T1> nodeDict = [];

    public virtual void Init() => nodeDict = [];

    /// <summary>
    /// A node whose id is already present is ignored.
    /// </summary>
    public virtual void Add(T1 newNode) => nodeDict.TryAdd(newNode.id, newNode);

    /// <summary>Also every link that leads there.</summary>
    public virtual void Remove(T1 node)
    {
        foreach (var other in nodeDict.Values)
        {
            // Disconnect takes away one link at a time, and loaded data may name the same node
            // twice, so the links are counted first and removed one by one.
            for (var links = other == node ? 0 : other.connectNodeIds?.Count(id => id == node.id) ?? 0; links > 0; links--)
                other.Disconnect(node);
        }
        nodeDict.Remove(node.id);
    }
}
