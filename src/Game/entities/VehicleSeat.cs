namespace Torvane;

public partial struct VehicleSeat
{
}
