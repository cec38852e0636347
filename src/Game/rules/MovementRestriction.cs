namespace Torvane;

public partial struct MovementRestriction
{
}
