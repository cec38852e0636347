namespace Engine.Widgets;

internal static class Messages
{
    /// <summary>Calls all components of an object that take an event. One that fails doesn't keep it from the others.</summary>
    public static void Send<T, TValue>(GameObject? item, TValue value, Action<T, TValue> call) where T : class
    {
        if (!item.Exists())
            return;
        var targets = ScratchLists<T>.Rent();
        item.GetAll(targets);
        foreach (var target in targets)
        {
            if (target is not Component { IsRunning: true } component || !component.Exists())
                continue;
            try
            {
                call(target, value);
            }
            catch (Exception error)
            {
                Log.Error(error, $"{component.Name}: {component.GetType().Name} failed to take {typeof(T).Name}");
            }
        }
        ScratchLists<T>.Return(targets);
    }
}
