namespace Torvane;

public partial interface IGameEntityComponent
{
}
