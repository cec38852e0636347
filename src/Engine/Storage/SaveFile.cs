namespace Engine.Storage;

/// <summary>
/// Saved records on disk. Writing goes on in the background, because waiting for a disk would hold up the picture;
/// everything that looks at the files waits for it first.
/// </summary>
public static class SaveFile
{
    private static readonly Lock gate = new();
    private static readonly HashSet<string> unreadable = [];

    // What a full disk didn't take. It counts as written: whoever reads gets it, and it goes along with the next write.
    private static readonly Dictionary<string, byte[]> owed = [];
    private static readonly List<(string Folder, Action Action)> waiting = [];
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
        return Queue(() => Put([(path, bytes)], FolderOf(path)));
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
        return files.Count == 0 ? Task.CompletedTask : Queue(() => Put(files, FolderOf(files[0].Path)));
    }

    /// <summary>Tries again what a full disk didn't take, if there is any. The task is as that of a write.</summary>
    public static Task WriteOwed()
    {
        var folder = AppFolders.Data;
        lock (gate)
        {
            if (!OwedIn(folder).Any())
                return Task.CompletedTask;
        }
        return Queue(() => Put([], folder));
    }

    /// <summary>Runs when all that was written before is on disk, so perhaps never.</summary>
    public static void AfterWriting(Action action)
    {
        var folder = AppFolders.Data;
        Queue(() =>
        {
            lock (gate)
                waiting.Add((folder, action));
            EndWaiting();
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
        byte[]? bytes;
        lock (gate)
            bytes = owed.GetValueOrDefault(path);
        if (bytes is null && !File.Exists(path))
            return false;
        try
        {
            record = SaveEncoding.Decode<T>(bytes ?? File.ReadAllBytes(path), forms);
            return true;
        }
        catch (Exception error)
        {
            lock (gate)
                unreadable.Add(path);
            throw new SaveException($"{path} can't be read: {error.Message}", error) { Path = path };
        }
    }

    public static bool Exists(string path)
    {
        Finish();
        lock (gate)
            return owed.ContainsKey(path) || File.Exists(path);
    }

    /// <summary>What a file would hold, for records that are kept elsewhere.</summary>
    public static byte[] ToBytes<T>(T record, SaveForms forms) => SaveEncoding.Encode(record, forms);

    /// <summary>A record from bytes that came another way, such as with the program.</summary>
    public static T Read<T>(byte[] bytes, SaveForms forms) => SaveEncoding.Decode<T>(bytes, forms);

    /// <summary>All save files in the data folder.</summary>
    public static string[] List()
    {
        Finish();
        var files = Directory.Exists(AppFolders.Data) ? Directory.GetFiles(AppFolders.Data, "*.sav") : [];
        lock (gate)
            return [.. files.Union(OwedIn(AppFolders.Data))];
    }

    public static void Delete(string path)
    {
        Finish();
        lock (gate)
            owed.Remove(path);
        if (File.Exists(path))
            File.Delete(path);
        EndWaiting();
    }

    private static Task Queue(Action write)
    {
        lock (gate)
            return writing = writing.ContinueWith(_ => write(), TaskScheduler.Default);
    }

    private static void Put(List<(string Path, byte[] Bytes)> files, string folder)
    {
        lock (gate)
            files.AddRange(OwedIn(folder).Except(files.ConvertAll(file => file.Path)).Select(path => (path, owed[path])).ToList());
        if (files.Count == 0)
            return; // somebody else has written it by now
        try
        {
            SaveUnit.Complete(folder, Replace);
            if (files.Count == 1)
                Replace(files[0].Path, files[0].Bytes);
            else
                SaveUnit.Write(files, Replace);
        }
        catch
        {
            lock (gate)
                files.ForEach(file => owed[file.Path] = file.Bytes);
            throw;
        }
        lock (gate)
            files.ForEach(file => owed.Remove(file.Path));
        EndWaiting();
    }

    private static void EndWaiting()
    {
        List<(string Folder, Action Action)> due;
        lock (gate)
        {
            due = waiting.FindAll(one => !OwedIn(one.Folder).Any());
            waiting.RemoveAll(due.Contains);
        }
        due.ForEach(one => one.Action());
    }

    /// <summary>As a crash does.</summary>
    internal static void ForgetOwed()
    {
        Finish();
        lock (gate)
            owed.Clear();
        EndWaiting();
    }

    private static IEnumerable<string> OwedIn(string folder) => owed.Keys.Where(path => FolderOf(path) == folder);

    private static string FolderOf(string path) => Path.GetDirectoryName(path)!;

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
