namespace Engine;

public static class TaskExtensions
{
    /// <summary>Lets a task run on its own; an error in it is logged, a cancelled one ends quietly.</summary>
    public static async void Forget(this Task task)
    {
        try
        {
            await task;
        }
        catch (OperationCanceledException) { }
        catch (Exception error)
        {
            Log.Error(error, "a task that nobody awaits failed");
        }
    }
}
