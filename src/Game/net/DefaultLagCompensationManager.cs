namespace Torvane;

public partial class DefaultLagCompensationManager : Component, ILagCompensationManager
{
}
