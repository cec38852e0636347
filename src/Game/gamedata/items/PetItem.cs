namespace Torvane;

public partial class PetItem : BaseItem, IPetItem
{
}
