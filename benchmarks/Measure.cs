using System.Diagnostics;

/// <summary>Timing of short pieces of work, so that two ways of doing one thing can be compared within one run.</summary>
public static class Measure
{
    /// <summary>The best of many rounds, in microseconds a call, after a warm-up.</summary>
    public static double Microseconds(Action work, int rounds = 300)
    {
        var warmUp = Stopwatch.StartNew();
        while (warmUp.ElapsedMilliseconds < 1000)
            work();
        var best = double.MaxValue;
        for (var i = 0; i < rounds; i++)
        {
            var start = Stopwatch.GetTimestamp();
            work();
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMicroseconds);
        }
        return best;
    }

    /// <summary>Bytes that one call allocates once it is warm: the least of three rounds, as some things are made once and for all.</summary>
    public static double Bytes(Action work, int calls = 100)
    {
        work();
        var least = double.MaxValue;
        for (var round = 0; round < 3; round++)
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < calls; i++)
                work();
            least = Math.Min(least, (GC.GetAllocatedBytesForCurrentThread() - before) / (double)calls);
        }
        return least;
    }

    /// <summary>Prints both figures and whether the first is at most so many times the second.</summary>
    public static bool Ratio(string what, double ours, double plain, double most)
    {
        var ratio = ours / plain;
        Console.WriteLine($"   {what}: {ours:F1} us against {plain:F1} us = {ratio:F2} times (at most {most})");
        return ratio <= most;
    }
}
