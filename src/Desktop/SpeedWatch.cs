using System.Diagnostics;
using Engine.Pictures;

namespace Desktop;

/// <summary>Draws with less care where pictures come too slowly, as long as nobody has chosen the quality.</summary>
internal sealed class SpeedWatch
{
    private const int Patience = 12;
    private const double Slow = 0.045;
    private const double SlowForMirrors = 0.036; // who wants 30 pictures a second keeps them

    private long last;
    private int frames;
    private double seconds;

    public void Tick()
    {
        var now = Stopwatch.GetTimestamp();
        var took = Stopwatch.GetElapsedTime(last, now).TotalSeconds;
        last = now;
        if (!Quality.IsOpen || Quality.Level == 0)
            return;
        // The first frames load things; a long one may be anything.
        if (++frames < 0 || took > 1)
            return;
        seconds += took;
        if (frames < Patience)
            return;
        if (seconds / frames > (Quality.RealtimeReflections ? SlowForMirrors : Slow))
            Quality.Lower();
        (frames, seconds) = (-Patience, 0);
    }
}
