namespace Torvane;

public partial class VehicleEntity : DamageableEntity, IVehicleEntity
{
}
