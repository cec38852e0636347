namespace Torvane;

public partial class ItemDropEntity : BaseGameEntity
{
}
