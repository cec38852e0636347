/*
 * Carries one reward over the network as four packed integers. Deserialize reads them in the order
 * in which Serialize writes them, so both must change together, or the values end up in the wrong
 * fields.
 */
using Engine.Net;

namespace Torvane;

public partial struct RewardedItem : INetRecord
{
    public BaseItem? item;
    public int level;
    public int amount;
    public int randomSeed;

    /// <summary>
    /// An id that GameInstance.Items doesn't know leaves the item null.
    /// </summary>
    public void SetItemByDataId(int dataId) => item = GameInstance.Items.GetValueOrDefault(dataId);

    public readonly void Serialize(NetWriter writer)
    {
        // Only the id travels; a missing item is written as 0.
        writer.WritePackedInt(item.Exists() ? item.DataId : 0);
        writer.WritePackedInt(level);
        writer.WritePackedInt(amount);
        writer.WritePackedInt(randomSeed);
    }

    public void Deserialize(NetReader reader)
    {
        SetItemByDataId(reader.ReadPackedInt());
        level = reader.ReadPackedInt();
        amount = reader.ReadPackedInt();
        randomSeed = reader.ReadPackedInt();
    }
}
