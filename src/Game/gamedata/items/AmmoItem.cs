namespace Torvane;

public partial class AmmoItem : BaseItem, IAmmoItem
{
}
