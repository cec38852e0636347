/*
 * Exposes the building that a usable item places, if any.
 */
namespace Torvane;

public partial interface IBuildingItem : IUsableItem
{
    BuildingEntity? BuildingEntity { get; }
}
