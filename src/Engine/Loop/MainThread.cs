using System.Collections.Concurrent;

namespace Engine;

/// <summary>Brings what other threads finish back to the main loop, where it runs at the next step.</summary>
internal sealed class MainThread : SynchronizationContext
{
    private readonly ConcurrentQueue<(SendOrPostCallback Call, object? State)> incoming = new();

    public override void Post(SendOrPostCallback call, object? state) => incoming.Enqueue((call, state));

    public override void Send(SendOrPostCallback call, object? state)
    {
        if (MainLoop.IsMainThread)
            call(state);
        else
            throw new NotSupportedException("post to the main thread instead of waiting for it");
    }

    public override SynchronizationContext CreateCopy() => this;

    public void Run()
    {
        // Only what is here now: what the calls themselves post waits for the next step.
        for (var left = incoming.Count; left > 0 && incoming.TryDequeue(out var item); left--)
        {
            try
            {
                item.Call(item.State);
            }
            catch (Exception error)
            {
                Log.Error(error, "a call posted to the main thread failed");
            }
        }
    }
}
