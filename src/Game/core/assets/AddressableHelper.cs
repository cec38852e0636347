namespace Torvane;

public static partial class AddressableHelper
{
}
