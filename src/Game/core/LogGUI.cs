/*
 * Queues the newest log lines and draws them into a label. While enabled it listens to
 * Log.Written; HandleLog queues a line, drops the oldest ones beyond showLogSize and raises a
 * flag, and OnLateFrame rebuilds the text only when that flag is up. HandleLog ignores lines until
 * SetupLogger has run, which also opens the three files that are closed on destruction.
 */
using System.Collections.Concurrent;
using Engine.Widgets;
using LineKind = Engine.LogKind;

namespace Torvane;

/// <summary>The last lines of the log across the screen, and a file each for information, warnings and errors.</summary>
public partial class LogGUI : Component
{
    public string logFolder = "log";
    public string logExtension = "log";

    /// <summary>How many lines are kept.</summary>
    public int showLogSize = 20;

    [Authored] private ScrollView? scrollView;
    [Authored] private Label? label;

    /// <summary>
    /// Holds only the files that SetupLogger made; whoever calls CreateLoggerManager directly has
    /// to dispose of the result.
    /// </summary>
    private readonly List<LogFile> files = [];
    private volatile bool logScrollingToBottom;
    private volatile bool loggingEnabled;
    /// <summary>
    /// Read by the filter of each file, which therefore refuses lines while the component is
    /// disabled.
    /// </summary>
    private volatile bool isListening;

    public ConcurrentQueue<LogData> PrintingLogs { get; } = new();

    public void SetupLogger(string fileName)
    {
        // Closes the files of an earlier call, so that a second call with another name doesn't
        // leave them open.
        CloseFiles();
        files.Add(CreateLoggerManager(fileName + ".info", kind => kind == LineKind.Info));
        files.Add(CreateLoggerManager(fileName + ".warn", kind => kind == LineKind.Warning));
        // Compares by enum order, so it takes Error and whatever kinds have a higher value.
        files.Add(CreateLoggerManager(fileName + ".err", kind => kind >= LineKind.Error));
        loggingEnabled = true;
    }

    /// <summary>A file that takes the log's lines from now on, all kinds if none is named.</summary>
    public LogFile CreateLoggerManager(string fileName, Predicate<LineKind>? isWanted = null) =>
        new(Path.Combine(logFolder, $"{fileName}.{logExtension}"), kind => isListening && (isWanted is null || isWanted(kind)));

    /// <summary>Shows a line; from any thread.</summary>
    public void HandleLog(LineKind type, string text)
    {
        if (!loggingEnabled)
            return;
        PrintingLogs.Enqueue(new LogData { logText = text, logColor = GetColour(type) });
        // Trims from the oldest end: with 20 kept, the 21st line pushes out the first. A failed
        // TryDequeue ends the loop too, as another thread may have emptied the queue meanwhile.
        while (PrintingLogs.Count > showLogSize && PrintingLogs.TryDequeue(out _))
        {
        }
        logScrollingToBottom = true;
    }

    protected override void OnEnabled()
    {
        isListening = true;
        Log.Written += HandleLog;
    }

    protected override void OnLateFrame()
    {
        if (!logScrollingToBottom || !label.Exists())
            return;
        // Lowered before the queue is read: a line that arrives while the text is being built
        // raises it again and is drawn in the next frame.
        logScrollingToBottom = false;
        label.Text = string.Join("<br>", PrintingLogs.Select(line => $"<color={line.logColor}>{Markup.Neutralize(line.logText)}</color>"));
        if (scrollView.Exists())
            scrollView.Position = Vector2.Zero;
    }

    protected override void OnDisabled()
    {
        isListening = false;
        Log.Written -= HandleLog;
    }

    protected override void OnDestroyed() => CloseFiles();

    private static Colour GetColour(LineKind type) => type switch
    {
        LineKind.Error => new Colour(1, 0, 0),
        LineKind.Warning => new Colour(1, 0.9215686f, 0.01568628f),
        LineKind.Exception => new Colour(1, 0, 1),
        _ => Colour.White,
    };

    private void HandleLog(LogLine line) => HandleLog(line.Kind, line.Text);

    private void CloseFiles()
    {
        files.ForEach(file => file.Dispose());
        files.Clear();
    }

    public struct LogData
    {
        public string logText;
        public Colour logColor;
    }
}
