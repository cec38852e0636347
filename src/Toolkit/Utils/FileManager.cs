using Engine.Storage;

namespace Toolkit;

/// <summary>Files and small settings in one line each.</summary>
public static class FileManager
{
    /// <summary>Names only, of the files that match a pattern such as "*.txt".</summary>
    public static string[] GetAllFiles(string folder, string file) =>
        Array.ConvertAll(Directory.GetFiles(folder, file), path => Path.GetFileName(path));

    /// <summary>Full paths. The folder is made if there is none.</summary>
    public static string[] GetAllFileInDirectory(string path) => Directory.GetFiles(Directory.CreateDirectory(path).FullName);

    public static string? GetText(string filePath) => File.Exists(filePath) ? File.ReadAllText(filePath) : null;

    public static bool IsFileExists(string path) => File.Exists(path);

    public static bool IsDirectoryExist(string path) => Directory.Exists(path);

    public static void RemoveFile(string path)
    {
        if (File.Exists(path))
            File.Delete(path);
    }

    /// <summary>The name comes without ".json". A crash leaves the old file or the new one, never half of one.</summary>
    public static void SaveJsonFile(string path, string fileName, object? saveData, CALLBACK onComplete)
    {
        var target = Path.Combine(path, fileName + ".json");
        Directory.CreateDirectory(path);
        File.WriteAllText(target + ".new", Json.ToWholeJson(saveData));
        File.Move(target + ".new", target, overwrite: true);
        onComplete();
    }

    public static T? LoadJsonFile<T>(string path) => File.Exists(path) ? Json.FromWholeJson<T>(File.ReadAllText(path)) : default;

    public static void SetIntPlayerPref(string key, int value) => Preferences.SetInt(key, value);

    public static int GetIntPlayerPref(string key, int defaultValue) => Preferences.GetInt(key, defaultValue);

    public static void DeletePlayerPref(string key) => Preferences.Delete(key);
}
