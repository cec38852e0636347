/*
 * Sends a list of item ids and amounts as its length followed by the entries, the layout that
 * Deserialize relies on.
 */
using Engine.Net;

namespace Torvane;

public partial class ItemDataIdAmounts : INetRecord
{
    public ItemDataIdAmount[] ItemAmounts = [];

    /// <summary>
    /// Null becomes an empty list; an entry without an item stays in, with id 0.
    /// </summary>
    public void Init(ItemAmount[]? itemAmounts) =>
        ItemAmounts = [.. (itemAmounts ?? []).Select(entry => new ItemDataIdAmount { ItemDataId = entry.item?.DataId ?? 0, Amount = entry.amount })];

    public void Serialize(NetWriter writer)
    {
        writer.WriteInt(ItemAmounts.Length);
        foreach (var entry in ItemAmounts)
            entry.Serialize(writer);
    }

    public void Deserialize(NetReader reader) => ItemAmounts = reader.ReadArray<ItemDataIdAmount>();
}
