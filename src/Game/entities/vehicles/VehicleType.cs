namespace Torvane;

public partial class VehicleType : BaseGameData
{
}
