namespace Torvane;

public partial interface IGameData
{
}
