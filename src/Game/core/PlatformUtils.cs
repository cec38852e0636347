namespace Torvane;

public static partial class PlatformUtils
{
}
