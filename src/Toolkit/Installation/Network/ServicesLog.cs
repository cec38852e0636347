namespace Toolkit;

/// <summary>What the installation's network services say, in a file for each day.</summary>
public static class ServicesLog
{
    public const string logFolderName = "Logs";

    private static readonly Lock gate = new();

    /// <summary>From any thread. Nobody fails because the log does.</summary>
    public static void Save(string message)
    {
        try
        {
            var folder = Directory.CreateDirectory(Path.Combine(Directory.GetCurrentDirectory(), logFolderName)).FullName;
            var now = Time.UtcNow;
            lock (gate)
                MyLog.Save(Path.Combine(folder, $"services_log_{now:yyyyMMdd}.txt"), $"{now:HH:mm:ss}: {message}\n");
        }
        catch (Exception error)
        {
            Log.Error($"ServicesLog Failed: {error.Message}");
        }
    }

    /// <summary>Says it to whoever runs the program, too.</summary>
    internal static void Report(string message)
    {
        Log.Error(message);
        Save(message);
    }
}
