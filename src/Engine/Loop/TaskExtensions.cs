namespace Engine;

public static class TaskExtensions
{
    // On the thread that ends it: on a busy machine another one may take seconds to come.
    private const TaskContinuationOptions AtOnce = TaskContinuationOptions.ExecuteSynchronously;

    /// <summary>Lets a task run on its own that nothing waits for. An error in it is logged, a cancelled one ends quietly.</summary>
    public static void Forget(this Task task) => Forget(task, null);

    /// <summary>Lets a task run on its own that something waits for.</summary>
    /// <param name="orElse">What happens on the main thread if it fails: whoever waits is told, or goes on without it. Who cancels it knows.</param>
    public static void Forget(this Task task, Action? orElse)
    {
        // Not an async void method: test frameworks wait for those, and some tasks never end.
        if (task.IsCompleted)
            Report(task, orElse);
        else
            task.ContinueWith(static (ended, orElse) => Report(ended, (Action?)orElse), orElse, default, AtOnce, TaskScheduler.Default);
    }

    private static void Report(Task task, Action? orElse)
    {
        if (task.Exception?.InnerException is { } error and not OperationCanceledException)
            Log.Error(error, "a task that nobody awaits failed");
        if (task.IsFaulted && orElse is not null)
            MainLoop.Post(orElse);
    }
}
