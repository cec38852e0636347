using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>
/// Work that ends in a later frame. It can be awaited; callbacks run before whoever awaits it goes on, also those that
/// are attached after its end.
/// </summary>
public sealed class Operation<T> : IOperation
{
    private readonly TaskCompletionSource<T?> task = new();
    private Action<Operation<T>>? callbacks;
    private Action<T>? letGo;
    private Func<float>? part;

    public bool IsDone { get; private set; }

    /// <summary>False as long as it isn't done.</summary>
    public bool Succeeded { get; private set; }

    /// <summary>0 to 1.</summary>
    public float Progress => IsDone ? 1 : part?.Invoke() ?? 0;

    /// <summary>Why nothing came from elsewhere; else empty.</summary>
    public string Error { get; private set; } = "";

    public T? Result { get; private set; }

    object? IOperation.Result => Result;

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

    /// <summary>Lets go of what came of it, or is yet to come. Once is enough.</summary>
    public void Release() => Completed += static done =>
    {
        var letGo = done.letGo;
        done.letGo = null;
        if (done.Succeeded)
            letGo?.Invoke(done.Result!);
    };

    /// <summary>Does the work in the next frame. No result counts as failure.</summary>
    internal static Operation<T> Start(Func<T?> work, Action<T>? letGo = null)
    {
        var operation = new Operation<T> { letGo = letGo };
        operation.Run(work).Forget();
        return operation;
    }

    /// <summary>For work that takes time of its own.</summary>
    internal static Operation<T> Follow(Func<Task<T?>> work, Func<float>? part = null, Action<T>? letGo = null)
    {
        var operation = new Operation<T> { part = part, letGo = letGo };
        operation.Run(work).Forget();
        return operation;
    }

    /// <summary>Does the work at once.</summary>
    internal static Operation<T> Do(Func<T?> work, Action<T>? letGo = null)
    {
        var operation = new Operation<T> { letGo = letGo };
        operation.Finish(work);
        return operation;
    }

    private async Task Run(Func<T?> work)
    {
        await Wait.Frame;
        Finish(work);
    }

    private async Task Run(Func<Task<T?>> work)
    {
        await Wait.Frame;
        var result = default(T);
        try
        {
            result = await work();
        }
        catch (DeliveryException error)
        {
            Log.Error(Error = error.Message);
        }
        catch (Exception error)
        {
            Log.Error(error, "an asset operation failed");
        }
        Finish(() => result);
    }

    private void Finish(Func<T?> work)
    {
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
