/*
 * Asks to take off the armour at equipIndex and to put it at a chosen place among the unequipped
 * items.
 */
using Engine.Net;

namespace Torvane;

public partial struct RequestUnEquipArmorMessage : INetRecord
{
    public int equipIndex;

    /// <summary>Below 0 for any place.</summary>
    public int nonEquipIndex;
}

public partial class ResponseUnEquipArmorMessage : ResponseMessage;
