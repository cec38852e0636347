/*
 * Holds the continuations of awaited waits in one array, in the order in which they were added.
 * Add works out once when a wait is due; each Run resumes those that are over, empties their slots
 * and then closes the gaps. An exception from a condition travels through the failure field:
 * IsOver stores it, and the resumed code throws it when its awaiter calls ThrowFailure.
 */
using System.Runtime.ExceptionServices;

namespace Engine;

/// <summary>Everything that waits for a frame, a time or a condition, in the order in which it began to wait.</summary>
internal static class WaitQueue
{
    private static Entry[] entries = new Entry[64];
    private static int count;
    private static Exception? failure;

    public static void Add(Wait wait, Action continuation)
    {
        if (!MainLoop.IsMainThread)
        {
            // The due time is worked out only when the posted call runs, so the wait counts from
            // then.
            MainLoop.Post(() => Add(wait, continuation));
            return;
        }
        if (count == entries.Length)
            Array.Resize(ref entries, count * 2);
        // Frames(3) begun in frame 10 is due in frame 13, and Frames(0) in frame 11.
        var due = wait.Kind switch
        {
            WaitKind.Frames => Time.Frame + Math.Max(1, wait.Amount),
            WaitKind.Scaled => Time.Now + wait.Amount,
            WaitKind.Unscaled => Time.UnscaledNow + wait.Amount,
            _ => 0,
        };
        entries[count++] = new Entry(wait, continuation, due, Time.Frame);
    }

    public static void Run()
    {
        // Those that resumed code adds come behind the end and wait for the next frame.
        var end = count;
        for (var i = 0; i < end; i++)
        {
            // A copy, since resumed code may call Add, which can replace the array.
            var entry = entries[i];
            if (entry.Continuation is null || !IsOver(entry))
                continue;
            // Emptied before the call, so the entry is gone even if the continuation throws.
            entries[i] = default;
            try
            {
                entry.Continuation();
            }
            catch (Exception error)
            {
                Log.Error(error, "a task failed as it went on");
            }
            // A failure that nobody took must not surface in the next continuation.
            failure = null;
        }
        // Goes up to count, not end, so what was added meanwhile is kept, in order.
        var kept = 0;
        for (var i = 0; i < count; i++)
        {
            if (entries[i].Continuation is not null)
                entries[kept++] = entries[i];
        }
        Array.Clear(entries, kept, count - kept);
        count = kept;
    }

    /// <summary>A condition that failed fails in the code that awaits it.</summary>
    public static void ThrowFailure()
    {
        if (failure is null)
            return;
        var error = failure;
        failure = null;
        // Keeps the stack trace of the condition that failed.
        ExceptionDispatchInfo.Throw(error);
    }

    public static void Reset()
    {
        Array.Clear(entries, 0, count);
        count = 0;
        failure = null;
    }

    private static bool IsOver(in Entry entry)
    {
        // Milliseconds(0) is due at once, but this holds it back until a later frame, as it does a
        // cancelled wait.
        if (entry.Began == Time.Frame)
            return false;
        if (entry.Wait.Token.IsCancellationRequested)
            return true;
        switch (entry.Wait.Kind)
        {
            case WaitKind.Frames:
                return Time.Frame >= entry.Due;
            case WaitKind.Scaled:
                return Time.Now >= entry.Due;
            case WaitKind.Unscaled:
                return Time.UnscaledNow >= entry.Due;
            case WaitKind.Condition:
                try
                {
                    return entry.Wait.Condition!();
                }
                catch (Exception error)
                {
                    // The wait counts as over, so that the awaiting code resumes and gets the
                    // exception.
                    failure = error;
                    return true;
                }
            default:
                return true;
        }
    }

    private readonly record struct Entry(Wait Wait, Action Continuation, double Due, int Began);
}
