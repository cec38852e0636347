namespace Torvane;

public static partial class GenericUtils
{
}
