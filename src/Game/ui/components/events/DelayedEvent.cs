namespace UtilsComponents;

internal static class DelayedEvent
{
    /// <summary>At once, or a frame and some seconds later, also if the asker is gone by then.</summary>
    public static void Trigger(float delay, Action action)
    {
        if (delay <= 0)
            action();
        else
            Wait(delay, action).Forget();
    }

    private static async Task Wait(float delay, Action action)
    {
        await Engine.Wait.Frame;
        await Engine.Wait.Milliseconds((int)(delay * 1000));
        action();
    }
}
