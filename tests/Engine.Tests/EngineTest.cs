using Engine;

[assembly: CollectionBehavior(DisableTestParallelization = true)]

/// <summary>A fresh world for each test; it is stepped by hand.</summary>
public abstract class EngineTest : IDisposable
{
    private readonly SynchronizationContext? before = SynchronizationContext.Current;

    protected EngineTest() => MainLoop.Reset();

    protected static void Step(int frames = 1, double seconds = 0.05)
    {
        for (var i = 0; i < frames; i++)
            MainLoop.Step(seconds);
    }

    public virtual void Dispose()
    {
        SynchronizationContext.SetSynchronizationContext(before);
        GC.SuppressFinalize(this);
    }
}
