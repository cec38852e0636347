/*
 * Brings entries from Microsoft.Extensions.Logging into the on-screen log. The provider hands out
 * loggers that share one processor. A logger formats its entry and posts it, and the processor
 * turns the level into a line kind and passes the text to LogGUI.HandleLog.
 */
using Microsoft.Extensions.Logging;
using LineKind = Engine.LogKind;

namespace Torvane;

public partial class LogGUI
{
    /// <summary>Shows what libraries log that know only .NET's own loggers.</summary>
    public class LogGUIProvider(LogGUIProcessor logProcessor) : ILoggerProvider
    {
        /// <summary>
        /// The category name is dropped, so a shown line does not tell which category it came from.
        /// </summary>
        public virtual ILogger CreateLogger(string categoryName) => new Logger(logProcessor);

        public virtual void Dispose() => GC.SuppressFinalize(this);
    }

    public class LogGUIProcessor(LogGUI logGUI) : IAsyncDisposable
    {
        public virtual void Post(LogLevel level, string text, Exception? exception = null)
        {
            if (level == LogLevel.None)
                return;
            // The exception only helps to choose the kind: an Error with one becomes Exception,
            // without one Error. Its details appear only if the formatter put them into the text.
            logGUI.HandleLog(level switch
            {
                LogLevel.Warning or LogLevel.Critical => LineKind.Warning,
                LogLevel.Error => exception is null ? LineKind.Error : LineKind.Exception,
                _ => LineKind.Info,
            }, text);
        }

        public virtual ValueTask DisposeAsync()
        {
            GC.SuppressFinalize(this);
            return ValueTask.CompletedTask;
        }
    }

    private sealed class Logger(LogGUIProcessor processor) : ILogger
    {
        public IDisposable? BeginScope<TState>(TState state) where TState : notnull => null;

        public bool IsEnabled(LogLevel logLevel) => logLevel != LogLevel.None;

        public void Log<TState>(LogLevel logLevel, EventId eventId, TState state, Exception? exception, Func<TState, Exception?, string> formatter) =>
            processor.Post(logLevel, formatter(state, exception), exception);
    }
}
