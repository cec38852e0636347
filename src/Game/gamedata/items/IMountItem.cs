/*
 * Exposes the vehicle that a usable item mounts, if any.
 */
namespace Torvane;

public partial interface IMountItem : IUsableItem
{
    VehicleEntity? MountEntity { get; }
}
