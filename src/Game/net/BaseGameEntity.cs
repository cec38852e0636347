namespace Torvane;

public abstract partial class BaseGameEntity : Component, IGameEntity, ITargetableEntity, IEntityMovement
{
}
