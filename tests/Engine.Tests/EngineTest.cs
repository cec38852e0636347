using Engine;
using Engine.Storage;

[assembly: CollectionBehavior(DisableTestParallelization = true)]

/// <summary>A fresh world for each test; it is stepped by hand.</summary>
public abstract class EngineTest : IDisposable
{
    private static readonly int seed = int.Parse(Environment.GetEnvironmentVariable("SEED") ?? "1");

    private readonly SynchronizationContext? before = SynchronizationContext.Current;

    protected EngineTest()
    {
        MainLoop.Reset();
        SharedRandom.Repeat(seed); // a test that holds today holds tomorrow
        AppFolders.Data = Path.Combine(Path.GetTempPath(), "brevant-tests", Path.GetRandomFileName());
    }

    protected static void Step(int frames = 1, double seconds = 0.05)
    {
        for (var i = 0; i < frames; i++)
            MainLoop.Step(seconds);
    }

    protected static string FindProject()
    {
        var folder = AppContext.BaseDirectory;
        while (!File.Exists(Path.Combine(folder, "Brevant.slnx")))
            folder = Path.GetDirectoryName(folder)!;
        return folder;
    }

    /// <summary>Steps until a task is over. A test can't await one itself: nobody would step meanwhile.</summary>
    protected static T Finish<T>(Task<T> task)
    {
        Finish((Task)task);
        return task.GetAwaiter().GetResult();
    }

    protected static void Finish(Task task)
    {
        for (var i = 0; i < 20_000 && !task.IsCompleted; i++)
        {
            Step();
            Thread.Sleep(5);
        }
        if (!task.IsCompleted)
            throw new TimeoutException();
    }

    public virtual void Dispose()
    {
        SynchronizationContext.SetSynchronizationContext(before);
        Time.Provider = TimeProvider.System; // the next test may reckon with the hour before it begins
        SaveFile.List(); // waits for what is still being written
        Clear(AppFolders.Data);
        GC.SuppressFinalize(this);
    }

    // A server that has just been stopped may still write its last file there.
    private static void Clear(string folder)
    {
        for (var tries = 1; Directory.Exists(folder); tries++)
        {
            try
            {
                Directory.Delete(folder, recursive: true);
            }
            catch (IOException) when (tries < 50)
            {
                Thread.Sleep(20);
            }
        }
    }
}
