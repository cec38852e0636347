namespace Engine;

/// <summary>Writes the log's lines into a file until disposed. The file of the run before stays beside it.</summary>
public sealed class LogFile : IDisposable
{
    private readonly StreamWriter file;
    private readonly Predicate<LogKind>? isWanted;
    private bool isClosed;

    /// <param name="isWanted">Which lines it takes; all if missing. Asked on any thread.</param>
    public LogFile(string path, Predicate<LogKind>? isWanted = null)
    {
        this.isWanted = isWanted;
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        if (File.Exists(path))
            File.Move(path, path + ".before", overwrite: true);
        file = new StreamWriter(path) { AutoFlush = true }; // the last lines before a crash matter most
        Log.Written += Write;
    }

    public void Dispose()
    {
        Log.Written -= Write;
        lock (file)
        {
            isClosed = true;
            try
            {
                file.Dispose();
            }
            catch (IOException)
            {
                // The disk is full.
            }
        }
    }

    private void Write(LogLine line)
    {
        if (isWanted?.Invoke(line.Kind) == false)
            return;
        lock (file)
        {
            if (isClosed) // another thread may have been about to write
                return;
            try
            {
                file.WriteLine(line.ToString());
            }
            catch (IOException)
            {
                // The disk is full. The console has the line all the same.
            }
        }
    }
}
