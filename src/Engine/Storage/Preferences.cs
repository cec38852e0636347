/*
 * Holds named settings in a dictionary that is loaded at first use and again when the data folder
 * changes. Setters and Delete change memory, note the name in changed and start the timer; Save
 * then reads the file again, lays the noted names over it and writes the result. The gate guards
 * the fields and the disk lock keeps saves apart. Where both are needed, disk is taken first, and
 * that order must stay, or two threads could block each other.
 */
using System.Text;

namespace Engine.Storage;

/// <summary>
/// Small settings by name. They live in memory and reach the disk a little after a change, and at exit. Other windows of the game
/// have the same file, so only what was changed here is changed there.
/// </summary>
public static class Preferences
{
    private static readonly TimeSpan delay = TimeSpan.FromSeconds(2);
    private static readonly Lock gate = new();
    private static readonly Lock disk = new(); // apart, so that no frame waits for the disk
    private static readonly Timer timer = new(_ => Save());
    private static Dictionary<string, object?> values = [];
    /// <summary>
    /// The folder that values belongs to, null until the first Load.
    /// </summary>
    private static string? folder;
    /// <summary>
    /// Names set or deleted since the last save; one that is missing from values stands for a
    /// deletion.
    /// </summary>
    private static HashSet<string> changed = [];
    private static bool isSavedSoon;

    static Preferences() => AppDomain.CurrentDomain.ProcessExit += (_, _) => Save();

    public static int GetInt(string name, int otherwise = 0) => Get(name) is int value ? value : otherwise;

    /// <summary>
    /// A float is a float until the file is read again, then a double, since JSON doesn't tell them
    /// apart. An int is accepted too, so what SetInt stored can be read here.
    /// </summary>
    public static float GetFloat(string name, float otherwise = 0) => Get(name) switch
    {
        double value => (float)value,
        float value => value,
        int value => value,
        _ => otherwise,
    };

    public static string GetString(string name, string otherwise = "") => Get(name) as string ?? otherwise;

    public static bool Has(string name) => Get(name) is not null;

    public static void SetInt(string name, int value) => Set(name, value);

    public static void SetFloat(string name, float value) => Set(name, value);

    public static void SetString(string name, string value) => Set(name, value);

    public static void Delete(string name)
    {
        lock (gate)
        {
            Load();
            if (values.Remove(name))
                SaveSoon(name);
        }
    }

    /// <summary>Writes them now, if anything changed.</summary>
    public static void Save()
    {
        lock (disk)
        {
            string path;
            lock (gate)
            {
                // Cleared before the writing, so that a change made meanwhile starts the timer
                // again.
                isSavedSoon = false;
                // Past this check folder can't be null, because names enter changed only after
                // Load has set it.
                if (changed.Count == 0)
                    return;
                path = PathIn(folder!);
            }
            var saved = Read(path);
            HashSet<string> written;
            byte[] text;
            lock (gate)
            {
                // The gate was free during the read, so Load may have moved to another folder; its
                // values must not land in the old file.
                if (path != PathIn(folder!))
                    return;
                if (saved is not null)
                    TakeOver(saved);
                (written, changed) = (changed, []);
                // The text is made under the gate and so matches the names just taken; later
                // changes belong to the next save.
                text = Encoding.UTF8.GetBytes(Json.ToJson(values, indented: true));
            }
            try
            {
                SafeFile.Write(path, text);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Log.Error(error, "the preferences can't be saved");
                // Names that didn't reach the disk count as changed again, joined with those added
                // meanwhile, unless the folder is another by now.
                lock (gate)
                    changed.UnionWith(path == PathIn(folder!) ? written : []);
            }
        }
    }

    private static object? Get(string name)
    {
        lock (gate)
        {
            Load();
            return values.GetValueOrDefault(name);
        }
    }

    private static void Set(string name, object value)
    {
        lock (gate)
        {
            Load();
            // Equals compares the type too: a float 0.5 differs from the double 0.5 that a file
            // gave, so it is stored and saved again.
            if (value.Equals(values.GetValueOrDefault(name)))
                return;
            values[name] = value;
            SaveSoon(name);
        }
    }

    private static void SaveSoon(string name)
    {
        changed.Add(name);
        // The first change sets the time: changes at 0 and 1.5 seconds are both written at about
        // 2, and steady changes can't put the save off.
        if (isSavedSoon)
            return;
        isSavedSoon = true;
        timer.Change(delay, Timeout.InfiniteTimeSpan);
    }

    /// <summary>
    /// With a=1 and b=2 here, a=0 and c=3 in the file and only a changed, the result is a=1 and
    /// c=3: b was deleted by another window. The caller holds the gate.
    /// </summary>
    private static void TakeOver(Dictionary<string, object?> saved)
    {
        foreach (var name in changed)
        {
            if (values.TryGetValue(name, out var value))
                saved[name] = value;
            else
                saved.Remove(name);
        }
        values = saved;
    }

    private static void Load()
    {
        if (folder == AppFolders.Data)
            return;
        folder = AppFolders.Data;
        (changed, isSavedSoon) = ([], false);
        values = Read(PathIn(folder)) ?? [];
    }

    /// <summary>Null if there is nothing to read.</summary>
    private static Dictionary<string, object?>? Read(string path)
    {
        try
        {
            if (!File.Exists(path))
                return null;
            if (Json.TryFromJson(File.ReadAllText(path), out Dictionary<string, object?>? read))
                return read;
            // Renaming it keeps the next save from overwriting it. An empty file ends here too, as
            // TryFromJson finds nothing in it.
            SafeFile.SetAside(path);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error(error, "the preferences can't be read");
        }
        return null;
    }

    private static string PathIn(string folder) => Path.Combine(folder, "preferences.json");
}
