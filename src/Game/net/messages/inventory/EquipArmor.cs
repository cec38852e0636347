/*
 * Asks to move armour from the unequipped items, at nonEquipIndex, into a numbered equipment slot.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestEquipArmorMessage : INetRecord
{
    public int nonEquipIndex;
    public byte equipSlotIndex;
}

public partial class ResponseEquipArmorMessage : ResponseMessage;
