using Engine.Net;

namespace Torvane;

/// <summary>What clients know of a drop: its first item.</summary>
public partial struct ItemDropData : INetRecord
{
    /// <summary>It shows the item's own model.</summary>
    public bool putOnPlaceholder;
    public int dataId;
    public int level;
    public int amount;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteBool(putOnPlaceholder);
        writer.WritePackedInt(dataId);
        writer.WritePackedInt(level);
        writer.WritePackedInt(amount);
    }

    public void Deserialize(NetReader reader)
    {
        putOnPlaceholder = reader.ReadBool();
        dataId = reader.ReadPackedInt();
        level = reader.ReadPackedInt();
        amount = reader.ReadPackedInt();
    }
}
