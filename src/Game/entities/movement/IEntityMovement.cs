namespace Torvane;

public partial interface IEntityMovement
{
}
