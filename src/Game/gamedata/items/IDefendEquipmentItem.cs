/*
 * Adds an armor amount to equipment, for armor and shields alike.
 */
namespace Torvane;

public partial interface IDefendEquipmentItem : IEquipmentItem
{
    ArmorIncremental ArmorAmount { get; }
}
