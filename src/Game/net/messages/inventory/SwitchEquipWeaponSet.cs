/*
 * Asks to switch to the weapon set with the given number; the reply is a bare ResponseMessage.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestSwitchEquipWeaponSetMessage : INetRecord
{
    public byte equipWeaponSet;
}

public partial class ResponseSwitchEquipWeaponSetMessage : ResponseMessage;
