namespace Torvane;

public partial interface IVehicleEntity
{
}
