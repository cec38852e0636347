using System.Collections.Concurrent;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>What the program says about itself; from any thread.</summary>
public static class Log
{
    private const int MostKeys = 10_000;

    private static readonly ConcurrentDictionary<string, bool> keys = new();
    [ThreadStatic] private static bool isTelling;

    /// <summary>Each line that is written, on the thread that wrote it.</summary>
    public static event Action<LogLine>? Written;

    /// <summary>Lines below this kind are dropped and cost no memory.</summary>
    public static LogKind Lowest { get; set; } = LogKind.Info;

    public static bool ToConsole { get; set; } = true;

    public static void Info(string text) => Write(LogKind.Info, text);

    public static void Info(ref DefaultInterpolatedStringHandler text) => Write(LogKind.Info, ref text);

    public static void Warning(string text) => Write(LogKind.Warning, text);

    public static void Warning(ref DefaultInterpolatedStringHandler text) => Write(LogKind.Warning, ref text);

    public static void Error(string text) => Write(LogKind.Error, text);

    public static void Error(Exception error, string text) =>
        Write(LogKind.Exception, $"{text}: {error.GetType().Name}: {error.Message}", error.ToString());

    /// <summary>True the first time only, for what would otherwise be said again and again.</summary>
    public static bool IsNew(string key) => keys.Count < MostKeys && keys.TryAdd(key, true);

    internal static void Reset()
    {
        keys.Clear();
        Lowest = LogKind.Info;
    }

    // It may go into a file on a full disk, or into one that may not grow. Nobody's work ends because he wanted to say something.
    private static void Say(TextWriter where, string text)
    {
        try
        {
            where.WriteLine(text);
        }
        catch (Exception)
        {
        }
    }

    private static void Write(LogKind kind, ref DefaultInterpolatedStringHandler text)
    {
        if (kind >= Lowest)
            Write(kind, text.ToStringAndClear());
        else
            text.Clear();
    }

    private static void Write(LogKind kind, string text, string stackTrace = "")
    {
        if (kind < Lowest || text.Length == 0)
            return;
        var line = new LogLine(DateTime.UtcNow, kind, text, stackTrace);
        if (ToConsole)
            Say(Console.Out, line.ToString());
        if (isTelling) // a listener that logs would hear itself
            return;
        isTelling = true;
        try
        {
            Written?.Invoke(line);
        }
        catch (Exception error)
        {
            Say(Console.Error, $"a listener of the log failed: {error}");
        }
        finally
        {
            isTelling = false;
        }
    }
}
