namespace Torvane;

public partial interface ITargetableEntity
{
}
