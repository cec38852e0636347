using Engine.Storage;
using Engine.Web;

namespace Brevant;

/// <summary>Tells the studio what made the game fail.</summary>
public sealed class ReportClient(string address)
{
    // What fails in each frame is told once, and a game in ruins falls silent.
    private const int MostReports = 20;

    private static readonly TimeSpan lastWords = TimeSpan.FromSeconds(3);

    private readonly HashSet<string> told = [];

    /// <summary>Exceptions that nobody caught count as crashes, also where the engine went on after them.</summary>
    public bool ReportUncaughtExceptionsAsFatal
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            if (value)
            {
                Log.Written += TellLine;
                AppDomain.CurrentDomain.UnhandledException += TellEnd;
            }
            else
            {
                Log.Written -= TellLine;
                AppDomain.CurrentDomain.UnhandledException -= TellEnd;
            }
        }
    }

    public async Task<ReportServiceStatus> Check() => (await WebRequest.Head(address)).Status switch
    {
        0 => ReportServiceStatus.Unreachable,
        >= 500 => ReportServiceStatus.Failing,
        _ => ReportServiceStatus.Available, // it needn't answer to more than reports
    };

    /// <summary>What players choose, without anything about them.</summary>
    public void LogEvent(string name) => WebRequest.PostJson(address, Json.ToJson(new EventReport { name = name })).Forget();

    private void TellLine(LogLine line)
    {
        if (line.Kind == LogKind.Exception)
            Tell(line.Text, line.StackTrace);
    }

    // The program ends when this returns.
    private void TellEnd(object sender, UnhandledExceptionEventArgs end)
    {
        if (end.ExceptionObject is Exception error)
            Tell($"{error.GetType().Name}: {error.Message}", error.ToString()).Wait(lastWords);
    }

    private Task Tell(string text, string stackTrace)
    {
        lock (told)
        {
            if (told.Count >= MostReports || !told.Add(text))
                return Task.CompletedTask;
        }
        var report = Json.ToJson(new FailureReport { text = text, stackTrace = stackTrace });
        return Task.Run(() => WebRequest.PostJson(address, report)); // the main thread may be what has failed
    }
}
