/*
 * Looks up registered data by number or by text. A DataId goes straight to its dictionary entry,
 * while a text id is compared with one entry after another, which costs more in large registries.
 * Filled liquid containers have an index of their own, grouped by liquid type and built from Items
 * at the first search.
 */
namespace Torvane;

public partial class GameInstance
{
    private readonly Dictionary<LiquidType, List<LiquidWithContainerItem>> liquidWithContainnerItemDict = [];

    public static BaseItem? FindItemData(int dataId) => Items.GetValueOrDefault(dataId);

    public static BaseItem? FindItemData(string id) => Find(Items, id);

    public static Currency? FindCurrency(int dataId) => Currencies.GetValueOrDefault(dataId);

    public static BaseSkill? FindSkill(string id) => Find(Skills, id);

    public BaseCraftFormula? FindCraftFormula(int dataId) => Array.Find(t1CraftFormulas, formula => formula.Exists() && formula.DataId == dataId);

    public List<string> GetGameMapIds()
    {
        var ids = new List<string>();
        foreach (var map in MapInfos.Values)
        {
            // MapInfos may hold one map under two keys, so ids are compared before they are added.
            if (map.Exists() && map.Id.Length > 0 && !ids.Contains(map.Id))
                ids.Add(map.Id);
        }
        return ids;
    }

    /// <summary>What a container turns into when it's filled.</summary>
    public BaseItem? FindLiquidWithContainerItem(BaseItem containerItem, LiquidType liquidType)
    {
        // The index reflects Items at this moment, so the first search should come after the items
        // are registered. While it is empty, each search scans Items again.
        if (liquidWithContainnerItemDict.Count == 0)
            CacheLiquidWithContainnerItem();
        if (!liquidWithContainnerItemDict.TryGetValue(liquidType, out var filled))
        {
            Log.Error($"FindLiquidWithContainerItem failed: can't find {liquidType}");
            return null;
        }
        // Containers are matched by DataId, so a different object of the same item is found, too.
        var found = filled.Find(item => item.ContainerItem is { } container && container.DataId == containerItem.DataId);
        if (found is null)
            Log.Error($"FindLiquidWithContainerItem failed: can't find container {containerItem.Id}");
        return found;
    }

    /// <summary>
    /// Appends without looking for duplicates, so it should run only while the index is empty; a
    /// second run would list each liquid item twice.
    /// </summary>
    public void CacheLiquidWithContainnerItem()
    {
        foreach (var item in Items.Values)
        {
            if (item is not LiquidWithContainerItem liquid)
                continue;
            if (!liquidWithContainnerItemDict.TryGetValue(liquid.LiquidType, out var list))
                liquidWithContainnerItemDict.Add(liquid.LiquidType, list = []);
            list.Add(liquid);
        }
    }

    // Ids that differ could share a hash, so the text decides.
    private static T? Find<T>(Dictionary<int, T> dict, string id) where T : class, IGameData
    {
        foreach (var data in dict.Values)
        {
            if (data.Id == id)
                return data;
        }
        return null;
    }
}
