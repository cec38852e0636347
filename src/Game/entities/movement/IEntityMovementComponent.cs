namespace Torvane;

public partial interface IEntityMovementComponent : IEntityMovement, IGameEntityComponent
{
}
