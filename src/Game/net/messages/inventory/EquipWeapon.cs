/*
 * Asks to move a weapon from the unequipped items into one hand of a weapon set; set and hand
 * together name the target.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestEquipWeaponMessage : INetRecord
{
    public int nonEquipIndex;
    public byte equipWeaponSet;
    public bool isLeftHand;
}

public partial class ResponseEquipWeaponMessage : ResponseMessage;
