/*
 * Adds an armor type to what defensive equipment exposes.
 */
namespace Torvane;

public partial interface IArmorItem : IDefendEquipmentItem
{
    ArmorType? ArmorType { get; }
}
