/*
 * Caches the processor count and asks the runtime again once the value is 30 seconds old.
 */
namespace Torvane;

public static class PlatformUtils
{
    // A container's share of the machine can change while it runs.
    private const int PROCESSOR_COUNT_REFRESH_INTERVAL_MS = 30_000;

    private static volatile int s_processorCount;
    private static volatile int s_lastProcessorCountRefreshTicks;

    public static int ProcessorCount
    {
        get
        {
            var now = Environment.TickCount;
            var count = s_processorCount;
            // Zero means not read yet. Subtracting, rather than comparing two times, keeps the age
            // right when TickCount wraps past its maximum.
            if (count != 0 && now - s_lastProcessorCountRefreshTicks < PROCESSOR_COUNT_REFRESH_INTERVAL_MS)
                return count;
            s_processorCount = count = Environment.ProcessorCount;
            s_lastProcessorCountRefreshTicks = now;
            return count;
        }
    }

    public static bool IsSingleProcessor => ProcessorCount == 1;
}
