namespace Torvane;

public partial struct ItemRefineLevel
{
}
