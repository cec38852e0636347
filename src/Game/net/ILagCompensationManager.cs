namespace Torvane;

public partial interface ILagCompensationManager
{
}
