namespace Torvane;

/// <summary>
/// What time a distant peer's blocks tell of: which are late, and how fast to turn towards what the next one says. How far
/// somebody can have come is for <see cref="OwnersWay"/>.
/// </summary>
internal struct MovementClock
{
    /// <summary>Milliseconds by which a block may differ from the server's clock.</summary>
    private const long LagBuffer = 2_000_000;

    // How irregularly blocks may arrive.
    private const float Jitter = 250;

    private long _acceptedTimestamp;
    private double _acceptedAt;

    public static MovementClock Start() => new() { _acceptedAt = Time.UnscaledNow };

    public readonly bool IsLate(long peerTimestamp) => peerTimestamp < _acceptedTimestamp;

    public readonly bool IsAcceptable(long peerTimestamp, long now) => Math.Abs((double)peerTimestamp - now) <= LagBuffer && !IsLate(peerTimestamp);

    /// <summary>Seconds since the last block, the way of this one included.</summary>
    public readonly float GetElapsed(long peerTimestamp, int rtt)
    {
        var told = rtt + (float)(peerTimestamp - _acceptedTimestamp);
        var passed = (float)((Time.UnscaledNow - _acceptedAt) * 1000) + rtt + Jitter;
        return Math.Max(1, Math.Min(told, passed)) * 0.001f;
    }

    public void Accept(long peerTimestamp) => (_acceptedTimestamp, _acceptedAt) = (peerTimestamp, Time.UnscaledNow);
}
