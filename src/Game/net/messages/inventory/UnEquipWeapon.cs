/*
 * Asks to take a weapon out of one hand of a weapon set; unlike armour, it is named by set and
 * hand, not by index.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestUnEquipWeaponMessage : INetRecord
{
    public byte equipWeaponSet;
    public bool isLeftHand;

    /// <summary>Below 0 for any place.</summary>
    public int nonEquipIndex;
}

public partial class ResponseUnEquipWeaponMessage : ResponseMessage;
