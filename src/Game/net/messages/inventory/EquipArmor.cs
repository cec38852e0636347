using Engine.Net;

namespace Torvane;

public partial struct RequestEquipArmorMessage : INetRecord
{
    public int nonEquipIndex;
    public byte equipSlotIndex;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WritePackedInt(nonEquipIndex);
        writer.WriteByte(equipSlotIndex);
    }

    public void Deserialize(NetReader reader)
    {
        nonEquipIndex = reader.ReadPackedInt();
        equipSlotIndex = reader.ReadByte();
    }
}

public partial class ResponseEquipArmorMessage : ResponseMessage;
