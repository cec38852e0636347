namespace Engine.Storage;

/// <summary>
/// Saved records on disk. Writing goes on in the background, because waiting for a disk would hold up the picture;
/// everything that looks at the files waits for it first.
/// </summary>
public static class SaveFile
{
    private static readonly Lock gate = new();
    private static readonly HashSet<string> unreadable = [];
    private static Task writing = Task.CompletedTask;

    [ThreadStatic] private static List<(string Path, byte[] Bytes)>? together;

    static SaveFile() => AppDomain.CurrentDomain.ProcessExit += (_, _) => Finish();

    /// <summary>Takes the record as it is now. The task ends when it is safe on disk, or fails if it can't be.</summary>
    public static Task Write<T>(string path, T record, SaveForms forms)
    {
        var bytes = SaveEncoding.Encode(record, forms);
        if (together is not null)
        {
            together.Add((path, bytes));
            return Task.CompletedTask;
        }
        return Queue(() =>
        {
            SaveUnit.Complete(Path.GetDirectoryName(path)!, Replace);
            Replace(path, bytes);
        });
    }

    /// <summary>
    /// What is written inside changes as one: after a crash all of it is there or nothing. The files lie in one folder. The
    /// task is that of all; if something can't be taken, nothing is written.
    /// </summary>
    public static Task WriteTogether(Action write)
    {
        if (together is not null)
        {
            write();
            return Task.CompletedTask;
        }
        var files = together = [];
        try
        {
            write();
        }
        finally
        {
            together = null;
        }
        return files.Count == 0 ? Task.CompletedTask : Queue(() =>
        {
            SaveUnit.Complete(Path.GetDirectoryName(files[0].Path)!, Replace);
            SaveUnit.Write(files, Replace);
        });
    }

    /// <summary>
    /// False if there is no file. One that can't be read throws a <see cref="SaveException"/> and stays; if it is
    /// written later, it is set aside first.
    /// </summary>
    public static bool TryRead<T>(string path, SaveForms forms, out T record)
    {
        Finish();
        record = default!;
        if (!File.Exists(path))
            return false;
        try
        {
            record = SaveEncoding.Decode<T>(File.ReadAllBytes(path), forms);
            return true;
        }
        catch (Exception error)
        {
            lock (gate)
                unreadable.Add(path);
            throw new SaveException($"{path} can't be read: {error.Message}", error) { Path = path };
        }
    }

    /// <summary>What a file would hold, for records that are kept elsewhere.</summary>
    public static byte[] ToBytes<T>(T record, SaveForms forms) => SaveEncoding.Encode(record, forms);

    /// <summary>A record from bytes that came another way, such as with the program.</summary>
    public static T Read<T>(byte[] bytes, SaveForms forms) => SaveEncoding.Decode<T>(bytes, forms);

    /// <summary>All save files in the data folder.</summary>
    public static string[] List()
    {
        Finish();
        return Directory.Exists(AppFolders.Data) ? Directory.GetFiles(AppFolders.Data, "*.sav") : [];
    }

    public static void Delete(string path)
    {
        Finish();
        if (File.Exists(path))
            File.Delete(path);
    }

    private static Task Queue(Action write)
    {
        lock (gate)
            return writing = writing.ContinueWith(_ => write(), TaskScheduler.Default);
    }

    private static void Replace(string path, byte[] bytes)
    {
        bool wasUnreadable;
        lock (gate)
            wasUnreadable = unreadable.Contains(path);
        if (wasUnreadable && File.Exists(path))
            SafeFile.SetAside(path);
        lock (gate)
            unreadable.Remove(path);
        SafeFile.Write(path, bytes);
    }

    /// <summary>Waits for the disk.</summary>
    public static void Finish()
    {
        Task last;
        lock (gate)
            last = writing;
        ((IAsyncResult)last).AsyncWaitHandle.WaitOne(); // a failure is the writer's to hear
        try
        {
            SaveUnit.Complete(AppFolders.Data, Replace);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error(error, "what was being saved at the last crash can't be completed yet");
        }
    }
}
