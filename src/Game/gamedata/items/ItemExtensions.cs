namespace Torvane;

public static partial class ItemExtensions
{
}
