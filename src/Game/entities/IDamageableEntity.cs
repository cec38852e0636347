namespace Torvane;

public partial interface IDamageableEntity : IGameEntity
{
}
