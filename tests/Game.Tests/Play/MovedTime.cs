namespace Play;

/// <summary>The real clock, moved by as much as a test wants.</summary>
public sealed class MovedTime(TimeSpan offset) : TimeProvider
{
    public TimeSpan Offset { get; set; } = offset;

    public override DateTimeOffset GetUtcNow() => base.GetUtcNow() + Offset;
}
