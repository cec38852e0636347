using Engine.Net;

namespace Torvane;

public partial struct RequestUnEquipWeaponMessage : INetRecord
{
    public byte equipWeaponSet;
    public bool isLeftHand;

    /// <summary>Below 0 for any place.</summary>
    public int nonEquipIndex;

    public readonly void Serialize(NetWriter writer)
    {
        writer.WriteByte(equipWeaponSet);
        writer.WriteBool(isLeftHand);
        writer.WritePackedInt(nonEquipIndex);
    }

    public void Deserialize(NetReader reader)
    {
        equipWeaponSet = reader.ReadByte();
        isLeftHand = reader.ReadBool();
        nonEquipIndex = reader.ReadPackedInt();
    }
}

public partial class ResponseUnEquipWeaponMessage : ResponseMessage;
