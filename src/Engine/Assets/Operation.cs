using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// Work that ends in a later frame. It can be awaited; callbacks run before whoever awaits it goes on, also those that
/// are attached after its end.
/// </summary>
public sealed class Operation<T>
{
    private readonly TaskCompletionSource<T?> task = new();
    private Action<Operation<T>>? callbacks;

    public bool IsDone { get; private set; }

    /// <summary>False as long as it isn't done.</summary>
    public bool Succeeded { get; private set; }

    /// <summary>0 to 1.</summary>
    public float Progress => IsDone ? 1 : 0;

    public T? Result { get; private set; }

    /// <summary>For waiting for several at once.</summary>
    public Task<T?> Task => task.Task;

    public event Action<Operation<T>> Completed
    {
        add
        {
            if (IsDone)
                value(this);
            else
                callbacks += value;
        }
        remove => callbacks -= value;
    }

    public TaskAwaiter<T?> GetAwaiter() => task.Task.GetAwaiter();

    /// <summary>Does the work in the next frame. No result counts as failure.</summary>
    internal static Operation<T> Start(Func<T?> work)
    {
        var operation = new Operation<T>();
        operation.Run(work).Forget();
        return operation;
    }

    private async Task Run(Func<T?> work)
    {
        await Wait.Frame;
        try
        {
            Result = work();
            Succeeded = Result is not null;
        }
        catch (Exception error)
        {
            Log.Error(error, "an asset operation failed");
        }
        IsDone = true;
        foreach (var callback in Delegate.EnumerateInvocationList(callbacks))
        {
            try
            {
                callback(this);
            }
            catch (Exception error)
            {
                Log.Error(error, "a callback failed");
            }
        }
        callbacks = null;
        task.SetResult(Result);
    }
}
