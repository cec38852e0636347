namespace Torvane;

public partial interface IServerBuildingHandlers
{
}
