using Engine.Net;

namespace Torvane;

public partial struct RequestSwitchEquipWeaponSetMessage : INetRecord
{
    public byte equipWeaponSet;

    public readonly void Serialize(NetWriter writer) => writer.WriteByte(equipWeaponSet);

    public void Deserialize(NetReader reader) => equipWeaponSet = reader.ReadByte();
}

public partial class ResponseSwitchEquipWeaponSetMessage : ResponseMessage;
