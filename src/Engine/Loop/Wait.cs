using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// What a task awaits or a component's routine yields. It always ends in a later frame, on the main thread, and
/// waits that end in the same frame go on in the order in which they began.
/// </summary>
public readonly struct Wait
{
    private Wait(WaitKind kind, double amount = 0, Func<bool>? condition = null, CancellationToken token = default)
    {
        Kind = kind;
        Amount = amount;
        Condition = condition;
        Token = token;
    }

    internal WaitKind Kind { get; }

    internal double Amount { get; }

    internal Func<bool>? Condition { get; }

    internal CancellationToken Token { get; }

    /// <summary>Until the next frame.</summary>
    public static Wait Frame => default;

    public static Wait Frames(int count, CancellationToken token = default) => new(WaitKind.Frames, count, null, token);

    /// <summary>Whole milliseconds of scaled time; 0 waits for the next frame.</summary>
    public static Wait Milliseconds(int milliseconds, CancellationToken token = default) =>
        new(WaitKind.Scaled, milliseconds / 1000.0, null, token);

    public static Wait UnscaledMilliseconds(int milliseconds, CancellationToken token = default) =>
        new(WaitKind.Unscaled, milliseconds / 1000.0, null, token);

    /// <summary>Until the condition holds; it is asked once a frame.</summary>
    public static Wait Until(Func<bool> condition, CancellationToken token = default) =>
        new(WaitKind.Condition, 0, condition, token);

    public WaitAwaiter GetAwaiter() => new(this);
}

internal enum WaitKind
{
    Frame,
    Frames,
    Scaled,
    Unscaled,
    Condition,
}

public readonly struct WaitAwaiter : ICriticalNotifyCompletion
{
    private readonly Wait wait;

    internal WaitAwaiter(Wait wait) => this.wait = wait;

    public bool IsCompleted => false;

    public void OnCompleted(Action continuation) => WaitQueue.Add(wait, continuation);

    public void UnsafeOnCompleted(Action continuation) => WaitQueue.Add(wait, continuation);

    public void GetResult()
    {
        WaitQueue.ThrowFailure();
        wait.Token.ThrowIfCancellationRequested();
    }
}
