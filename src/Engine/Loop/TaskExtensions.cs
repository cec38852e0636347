namespace Engine;

public static class TaskExtensions
{
    /// <summary>Lets a task run on its own; an error in it is logged, a cancelled one ends quietly.</summary>
    public static void Forget(this Task task)
    {
        // Not an async void method: test frameworks wait for those, and some tasks never end.
        if (task.IsCompleted)
            Report(task);
        else
            task.ConfigureAwait(false).GetAwaiter().UnsafeOnCompleted(() => Report(task));
    }

    private static void Report(Task task)
    {
        if (task.Exception?.InnerException is { } error and not OperationCanceledException)
            Log.Error(error, "a task that nobody awaits failed");
    }
}
