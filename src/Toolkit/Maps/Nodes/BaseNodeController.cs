/*
 * Indexes a map's nodes by id and by type, and their changing data by id. Init rebuilds all three
 * dictionaries, and the getters then answer from them, with null or an empty array for what is
 * unknown.
 */
namespace Toolkit;

/// <summary>Finds places and what changes about them. Of several with one id the first counts.</summary>
public abstract class BaseNodeController<T1, T2> where T1 : BaseNodeMasterData where T2 : BaseNodeData
{
    public Dictionary<uint, T1> masterDict = [];
    public Dictionary<uint, List<T1>> nodeListByTypeDict = [];
    public Dictionary<uint, T2> dataDict = [];
    public bool IsInitialized;

    public virtual void Init(T1[] masters, T2[] dataNodes)
    {
        masterDict = [];
        // The filter also fills masterDict while the query runs. Nodes with ids 1, 1, 2 and types
        // 3, 4, 3 leave type 3 with two nodes and no entry for type 4.
        nodeListByTypeDict = masters
            .Where(master => masterDict.TryAdd(master.id, master))
            .GroupBy(master => master.type)
            .ToDictionary(group => group.Key, group => group.ToList());
        dataDict = [];
        foreach (var data in dataNodes)
            dataDict.TryAdd(data.id, data);
        IsInitialized = true;
    }

    public T1? GetMasterData(uint id) => masterDict.GetValueOrDefault(id);

    /// <summary>
    /// Returns a copy, so a caller that alters the array leaves the index intact.
    /// </summary>
    public T1[] GetMasterListByType(uint type) => [.. nodeListByTypeDict.GetValueOrDefault(type) ?? []];

    public T2? GetData(uint id) => dataDict.GetValueOrDefault(id);
}
