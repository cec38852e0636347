namespace Engine;

/// <summary>All clocks of the process. They come from one provider, so that another day can be played now.</summary>
public static class Time
{
    public const float FixedDelta = 0.02f;

    private static readonly TimeSpan eventZone = TimeSpan.FromHours(7);
    private static TimeProvider provider = TimeProvider.System;
    private static long startStamp = provider.GetTimestamp();
    private static double frameBegan;

    public static TimeProvider Provider
    {
        get => provider;
        set
        {
            provider = value;
            startStamp = value.GetTimestamp();
        }
    }

    /// <summary>How fast the scaled clock runs; 0 pauses the game.</summary>
    public static float Scale { get; set; } = 1;

    /// <summary>Seconds since the last frame.</summary>
    public static float Delta { get; private set; }

    public static float UnscaledDelta { get; private set; }

    /// <summary>Seconds since the start, as of this frame.</summary>
    public static double Now { get; private set; }

    public static double UnscaledNow { get; private set; }

    /// <summary>Seconds since the start, at this very moment.</summary>
    public static double RealNow => provider.GetElapsedTime(startStamp).TotalSeconds;

    /// <summary>How long this frame has worked so far, in seconds. Long work goes on in the next one before anybody notices.</summary>
    public static double InFrame => RealNow - frameBegan;

    /// <summary>Never begins anew: what was noted in an earlier world would seem to be of this frame.</summary>
    public static int Frame { get; private set; }

    public static DateTime UtcNow => provider.GetUtcNow().UtcDateTime;

    public static long UnixSeconds => provider.GetUtcNow().ToUnixTimeSeconds();

    /// <summary>Whether a clock that was ahead has noted this as past. Those of two servers differ a little.</summary>
    public static bool IsAhead(long unixSeconds) => unixSeconds - UnixSeconds > 600;

    /// <summary>The time that weekly events go by: UTC+7.</summary>
    public static DateTime EventNow => ToEventTime(provider.GetUtcNow());

    public static DateTime ToEventTime(DateTimeOffset moment) => moment.ToOffset(eventZone).DateTime;

    /// <summary>The server's Unix time; a client estimates it by setting <see cref="ServerOffset"/>.</summary>
    public static long ServerMilliseconds => provider.GetUtcNow().ToUnixTimeMilliseconds() + ServerOffset;

    public static long ServerOffset { get; set; }

    internal static void Advance(double seconds)
    {
        Frame++;
        frameBegan = RealNow;
        UnscaledDelta = (float)seconds;
        Delta = (float)(seconds * Scale);
        UnscaledNow += seconds;
        Now += seconds * Scale;
    }

    internal static void Reset()
    {
        Provider = TimeProvider.System;
        Scale = 1;
        Delta = UnscaledDelta = 0;
        Now = UnscaledNow = 0;
        ServerOffset = 0;
    }
}
