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

    static SaveFile() => AppDomain.CurrentDomain.ProcessExit += (_, _) => Finish();

    /// <summary>Takes the record as it is now. The task ends when it is safe on disk, or fails if it can't be.</summary>
    public static Task Write<T>(string path, T record, SaveForms forms)
    {
        var bytes = SaveEncoding.Encode(record, forms);
        lock (gate)
            return writing = writing.ContinueWith(_ => Replace(path, bytes), TaskScheduler.Default);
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
            throw new SaveException($"{path} can't be read: {error.Message}", error);
        }
    }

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

    private static void Finish()
    {
        Task last;
        lock (gate)
            last = writing;
        ((IAsyncResult)last).AsyncWaitHandle.WaitOne(); // a failure is the writer's to hear
    }
}
