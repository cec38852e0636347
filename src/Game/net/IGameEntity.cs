namespace Torvane;

public partial interface IGameEntity
{
}
