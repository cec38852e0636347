namespace Torvane;

public partial interface ICraftingQueueSource
{
}
