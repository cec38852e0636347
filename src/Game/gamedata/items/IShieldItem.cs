/*
 * Adds the models for a sheathed shield to defensive equipment.
 */
namespace Torvane;

public partial interface IShieldItem : IDefendEquipmentItem
{
    EquipmentModel[] SheathModels { get; }
}
