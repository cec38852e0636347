/*
 * Keeps a map's nodes and edges in arrays that are replaced, not altered, by each Add or Remove,
 * so an array fetched earlier does not show the change.
 */
namespace Toolkit;

/// <summary>Places and what joins them.</summary>
[Serializable]
public class NodeMapPayload<T1, T2> : BaseMapPayload where T1 : BaseNodeMasterData where T2 : BaseEdgeMasterData
{
    public T1[] nodes = [];
    public T2[] edges = [];

    public void Add(T1 newNode) => nodes = [.. nodes, newNode];

    public void Add(T2 newEdge) => edges = [.. edges, newEdge];

    public void Remove(T1 removeNode) => nodes = Without(nodes, removeNode);

    public void Remove(T2 removeEdge) => edges = Without(edges, removeEdge);

    public T1? GetNode(uint nodeId) => Array.Find(nodes, node => node.id == nodeId);

    /// <summary>
    /// The ends match in either order: key (2, 5) finds an edge stored as (5, 2).
    /// </summary>
    public T2? GetEdge(EdgeKey key) => Array.Find(edges, edge => !(edge.key != key));

    private static T[] Without<T>(T[] items, T item)
    {
        // Only the first occurrence goes; an item that is not there leaves the same array in
        // place.
        var index = Array.IndexOf(items, item);
        return index < 0 ? items : [.. items[..index], .. items[(index + 1)..]];
    }
}
