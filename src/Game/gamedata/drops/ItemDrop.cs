namespace Torvane;

public partial struct ItemDrop
{
}
