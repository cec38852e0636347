using Engine;
using Engine.Storage;

[assembly: CollectionBehavior(DisableTestParallelization = true)]

/// <summary>A fresh world for each test; it is stepped by hand.</summary>
public abstract class EngineTest : IDisposable
{
    private static readonly int seed = int.Parse(Environment.GetEnvironmentVariable("SEED") ?? "1");

    private const double LongestWait = 240;

    private readonly SynchronizationContext? before = SynchronizationContext.Current;

    protected EngineTest()
    {
        MainLoop.Reset();
        TextFormat.SetSigns(",", "."); // an earlier test may have chosen another language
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

    protected static void Finish(Task task) => Await(() => task.IsCompleted, "the task takes too long", 0.05);

    /// <summary>
    /// Steps until something is so that threads, sockets or other processes bring about in their own time, however busy the machine is. Only
    /// what never happens takes to the end.
    /// </summary>
    protected static void Await(Func<bool> holds, string complaint = "it never happens", double frame = 0.01, Action? meanwhile = null)
    {
        for (var patience = new Patience(LongestWait); !holds(); Thread.Sleep(2))
        {
            Assert.False(patience.IsOver, complaint);
            Step(1, frame);
            meanwhile?.Invoke();
        }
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
