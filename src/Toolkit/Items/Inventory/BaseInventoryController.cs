/*
 * Holds the stacks in two dictionaries, itemDict by master id and itemDictByType by type, beside
 * the master data they refer to. Master data comes first: one of the InitMasterData variants fills
 * masterDict, then InitData adds the stacks, and later changes go through the adding and taking
 * methods. Loading either again replaces what was there.
 */
namespace Toolkit;

/// <summary>The stacks that a player owns, by kind of item and by type. It neither saves nor sends anything.</summary>
public abstract partial class BaseInventoryController<T1, T2> where T1 : BaseItemMasterData where T2 : BaseItemData<T1>, new()
{
    protected Dictionary<string, T1> masterDict = [];
    protected Dictionary<uint, List<T1>> masterDictByType = [];
    protected Dictionary<string, List<T2>> itemDict = [];

    /// <summary>Only <see cref="RemoveAll(string)"/> and <see cref="RemoveAll(uint)"/> take stacks out of it.</summary>
    protected Dictionary<uint, List<T2>> itemDictByType = [];

    /// <summary>For messages.</summary>
    public abstract string Name { get; }

    /// <summary>Free for its owner.</summary>
    public bool NeedUpdate { get; set; } = true;

    public virtual void InitMasterData(T1[] mastersData) => InitMasterData(mastersData, _ => true);

    public virtual void InitMasterDataWithIgnore(T1[] mastersData, uint[] ignoreTypes) =>
        InitMasterData(mastersData, type => !ignoreTypes.Contains(type));

    public virtual void InitMasterDataWithInterest(T1[] mastersData, uint[] interestTypes) => InitMasterData(mastersData, interestTypes.Contains);

    /// <summary>
    /// Keeps the given objects rather than copies, and skips those whose kind isn't in masterDict,
    /// for instance because its type was ignored. If there is no master data, the former stacks
    /// stay.
    /// </summary>
    public virtual void InitData(T2[] itemsData)
    {
        if (masterDict.Count == 0)
        {
            Log.Error("Inventory InitData Failed: master data is empty.");
            return;
        }
        itemDict = [];
        itemDictByType = [];
        foreach (var item in itemsData)
            Add(item, manageStack: false);
    }

    public int GetTotalAmount(string masterId)
    {
        // Summed as a long and then capped, so that large stacks can't overflow into a negative
        // total. An unknown id gives 0.
        var total = 0L;
        foreach (var stack in itemDict.GetValueOrDefault(masterId) ?? [])
            total += stack.amount;
        return (int)Math.Min(total, int.MaxValue);
    }

    public T1? GetMasterData(string masterId) => masterDict.GetValueOrDefault(masterId);

    /// <summary>
    /// The array is new, but its stacks are the inventory's own.
    /// </summary>
    public T2[] GetItemsData() => [.. itemDict.Values.SelectMany(stacks => stacks)];

    private void InitMasterData(T1[] mastersData, Func<uint, bool> isWanted)
    {
        masterDict = [];
        masterDictByType = [];
        foreach (var master in mastersData)
        {
            if (!isWanted(master.typeId))
                continue;
            // Add throws if two masters share an id.
            masterDict.Add(master.id, master);
            ListOf(masterDictByType, master.typeId).Add(master);
        }
    }

    private static List<TValue> ListOf<TKey, TValue>(Dictionary<TKey, List<TValue>> lists, TKey key) where TKey : notnull
    {
        if (!lists.TryGetValue(key, out var list))
            lists.Add(key, list = []);
        return list;
    }
}
