/*
 * Checks what the static Log hands to its listeners, and how it copes with a listener that logs, a
 * console that throws and a file that is opened twice. The constructor hangs the queue on
 * Log.Written and Dispose takes it off again, because the event is static and would otherwise
 * carry lines from one test into the next. What was logged is then read back from the queue or
 * from the file.
 */
using System.Collections.Concurrent;
using Engine;

public class LogTests : EngineTest
{
    /// <summary>
    /// Concurrent because the file test logs from several threads through Parallel.For.
    /// </summary>
    private readonly ConcurrentQueue<LogLine> lines = [];

    public LogTests() => Log.Written += lines.Enqueue;

    public override void Dispose()
    {
        // Matches the delegate added in the constructor, since two delegates with the same target
        // and method are equal.
        Log.Written -= lines.Enqueue;
        base.Dispose();
    }

    [Fact]
    public void An_exception_keeps_its_trace()
    {
        // Thrown and not merely created, because an exception gets its stack trace only on being
        // thrown.
        try
        {
            throw new InvalidOperationException("no map");
        }
        catch (Exception error)
        {
            Log.Error(error, "start failed");
        }
        var line = Assert.Single(lines);
        Assert.Equal(LogKind.Exception, line.Kind);
        Assert.Equal("start failed: InvalidOperationException: no map", line.Text);
        Assert.Contains(nameof(An_exception_keeps_its_trace), line.StackTrace);
    }

    [Fact]
    public void What_is_off_costs_no_memory()
    {
        Log.Lowest = LogKind.Warning;
        Log.Info($"warm up {1}");
        // Counts this thread alone, after a first call has paid for one-time work. The bound
        // allows 100 lines × 2 numbers × 24 bytes per boxed number = 4,800 bytes.
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 100; i++)
            Log.Info($"frame {i} took {i * 0.5f} ms");
        // Code that isn't optimised yet boxes each number; the text itself would take more.
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 100 * 2 * 24);
        Assert.Empty(lines);
        Log.Warning($"frame {7}");
        Assert.Equal("frame 7", Assert.Single(lines).Text);
    }

    [Fact]
    public void A_listener_may_log()
    {
        Log.Written += Repeat;
        Log.Info("once");
        Log.Written -= Repeat;
        // One line, not two: what Repeat logs from inside the event doesn't come back to the
        // listeners, which also keeps it from calling itself forever.
        Assert.Single(lines);

        static void Repeat(LogLine line) => Log.Info(line.Text);
    }

    [Fact]
    public void A_full_disk_ends_nobody()
    {
        var (console, isShown) = (Console.Out, Log.ToConsole);
        Log.ToConsole = true;
        Console.SetOut(new FullDisk());
        try
        {
            Log.Info("still here");
        }
        finally
        {
            Console.SetOut(console);
            Log.ToConsole = isShown;
        }
        Assert.Single(lines);
    }

    [Fact]
    public void A_file_gets_every_line_and_keeps_the_last_run()
    {
        var path = Path.Combine(Directory.CreateTempSubdirectory().FullName, "logs", "game.log");
        using (new LogFile(path))
            Log.Info("first run");
        // Opening the same path again moves the first run to the ".before" file, so the 50 lines
        // counted below are those of this run only.
        using (new LogFile(path))
            Parallel.For(0, 50, i => Log.Info($"line {i}."));
        Log.Info("after the end");
        Assert.Contains("first run", File.ReadAllText(path + ".before"));
        var text = File.ReadAllLines(path);
        Assert.Equal(50, text.Length);
        Assert.All(Enumerable.Range(0, 50), i => Assert.Single(text, line => line.EndsWith($" line {i}.")));
    }

    [Fact]
    public void A_key_is_new_once()
    {
        Assert.True(Log.IsNew("missing Sword"));
        Assert.False(Log.IsNew("missing Sword"));
        Assert.True(Log.IsNew("missing Bow"));
    }

    private sealed class FullDisk : StringWriter
    {
        /// <summary>
        /// Only this overload throws, so the test bites only as long as Log writes to the console
        /// through it.
        /// </summary>
        public override void WriteLine(string? value) => throw new IOException("No space left on device");
    }
}
