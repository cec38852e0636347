using Engine.Net;

namespace Torvane;

public partial struct RequestUnEquipArmorMessage : INetRecord
{
    public int equipIndex;

    /// <summary>Below 0 for any place.</summary>
    public int nonEquipIndex;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WritePackedInt(equipIndex);
        writer.WritePackedInt(nonEquipIndex);
    }

    public void Deserialize(NetReader reader)
    {
        equipIndex = reader.ReadPackedInt();
        nonEquipIndex = reader.ReadPackedInt();
    }
}

public partial class ResponseUnEquipArmorMessage : ResponseMessage;
