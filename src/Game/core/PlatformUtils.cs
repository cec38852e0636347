namespace Torvane;

public static class PlatformUtils
{
    public static int ProcessorCount => Environment.ProcessorCount;

    public static bool IsSingleProcessor => ProcessorCount == 1;
}
