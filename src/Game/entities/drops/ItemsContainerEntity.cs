namespace Torvane;

public partial class ItemsContainerEntity : BaseGameEntity
{
}
