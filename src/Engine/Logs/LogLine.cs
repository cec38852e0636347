/*
 * Renders a log entry as time of day, a mark of five characters, so that texts line up, and any
 * stack trace below.
 */
namespace Engine;

public readonly record struct LogLine(DateTime Time, LogKind Kind, string Text, string StackTrace)
{
    public override string ToString()
    {
        var line = $"{Time:HH:mm:ss.fff} {Mark} {Text}";
        return StackTrace.Length == 0 ? line : $"{line}\n{StackTrace}";
    }

    private string Mark => Kind switch { LogKind.Info => "info ", LogKind.Warning => "warn ", _ => "ERROR" };
}
