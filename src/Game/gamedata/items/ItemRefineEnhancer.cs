namespace Torvane;

public partial struct ItemRefineEnhancer
{
}
