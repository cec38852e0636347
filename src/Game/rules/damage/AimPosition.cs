namespace Torvane;

public partial struct AimPosition
{
}
