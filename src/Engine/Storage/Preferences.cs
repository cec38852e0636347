using System.Text;

namespace Engine.Storage;

/// <summary>Small settings by name. They live in memory and reach the disk a little after a change, and at exit.</summary>
public static class Preferences
{
    private static readonly TimeSpan delay = TimeSpan.FromSeconds(2);
    private static readonly Lock gate = new();
    private static readonly Lock disk = new(); // apart, so that no frame waits for the disk
    private static readonly Timer timer = new(_ => Save());
    private static Dictionary<string, object?> values = [];
    private static string? folder;
    private static bool isChanged;

    static Preferences() => AppDomain.CurrentDomain.ProcessExit += (_, _) => Save();

    public static int GetInt(string name, int otherwise = 0) => Get(name) is int value ? value : otherwise;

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
                SaveSoon();
        }
    }

    /// <summary>Writes them now, if anything changed.</summary>
    public static void Save()
    {
        lock (disk)
        {
            string path;
            byte[] text;
            lock (gate)
            {
                if (!isChanged)
                    return;
                isChanged = false;
                path = PathIn(folder!);
                text = Encoding.UTF8.GetBytes(Json.ToJson(values, indented: true));
            }
            try
            {
                SafeFile.Write(path, text);
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException)
            {
                Log.Error(error, "the preferences can't be saved");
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
            if (value.Equals(values.GetValueOrDefault(name)))
                return;
            values[name] = value;
            SaveSoon();
        }
    }

    private static void SaveSoon()
    {
        if (isChanged)
            return;
        isChanged = true;
        timer.Change(delay, Timeout.InfiniteTimeSpan);
    }

    private static void Load()
    {
        if (folder == AppFolders.Data)
            return;
        folder = AppFolders.Data;
        isChanged = false;
        values = [];
        var path = PathIn(folder);
        try
        {
            if (File.Exists(path) && !Json.TryFromJson(File.ReadAllText(path), out values!))
            {
                values = [];
                SafeFile.SetAside(path);
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error(error, "the preferences can't be read");
        }
    }

    private static string PathIn(string folder) => Path.Combine(folder, "preferences.json");
}
