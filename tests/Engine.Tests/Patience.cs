using System.Diagnostics;

/// <summary>
/// For what threads, sockets or other processes bring about in their own time. Who hardly gets the machine waits longer, as what he waits for
/// hardly gets it either.
/// </summary>
public sealed class Patience(double seconds)
{
    private const double LongestTurn = 0.02; // what a turn takes beyond that, others took
    private const double Most = 5; // times as long

    private readonly long began = Stopwatch.GetTimestamp();
    private long last = Stopwatch.GetTimestamp();
    private double waited;

    /// <summary>To be asked each turn.</summary>
    public bool IsOver
    {
        get
        {
            waited += Math.Min(Stopwatch.GetElapsedTime(last).TotalSeconds, LongestTurn);
            last = Stopwatch.GetTimestamp();
            return waited > seconds || Stopwatch.GetElapsedTime(began, last).TotalSeconds > seconds * Most;
        }
    }
}
