using Engine.Net;

namespace Torvane;

public partial struct RequestEquipWeaponMessage : INetRecord
{
    public int nonEquipIndex;
    public byte equipWeaponSet;
    public bool isLeftHand;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WritePackedInt(nonEquipIndex);
        writer.WriteByte(equipWeaponSet);
        writer.WriteBool(isLeftHand);
    }

    public void Deserialize(NetReader reader)
    {
        nonEquipIndex = reader.ReadPackedInt();
        equipWeaponSet = reader.ReadByte();
        isLeftHand = reader.ReadBool();
    }
}

public partial class ResponseEquipWeaponMessage : ResponseMessage;
