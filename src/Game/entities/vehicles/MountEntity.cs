namespace Torvane;

/// <summary>A vehicle that comes when it is called, and goes with its rider.</summary>
public partial class MountEntity : VehicleEntity
{
}
