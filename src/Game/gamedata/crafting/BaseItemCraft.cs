namespace Torvane;

public abstract partial class BaseItemCraft
{
}
