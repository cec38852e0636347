namespace Engine.Storage;

/// <summary>
/// Replaces files so that a crash at any moment leaves either the old or the new content, whole: the new one is
/// written beside the old one, reaches the disk, and takes its place in one move.
/// </summary>
internal static class SafeFile
{
    public const string NewEnding = ".new";

    /// <summary>Called after each step, so that tests can end there.</summary>
    public static Action<string>? AfterStep { get; set; }

    public static void Write(string path, ReadOnlySpan<byte> content)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        var beside = path + NewEnding;
        using (var file = new FileStream(beside, FileMode.Create, FileAccess.Write, FileShare.None, 0))
        {
            AfterStep?.Invoke("created");
            file.Write(content[..(content.Length / 2)]);
            AfterStep?.Invoke("half written");
            file.Write(content[(content.Length / 2)..]);
            AfterStep?.Invoke("written");
            file.Flush(flushToDisk: true);
        }
        AfterStep?.Invoke("on disk");
        File.Move(beside, path, overwrite: true);
        AfterStep?.Invoke("swapped");
    }

    /// <summary>Renames a file that can't be read, so that nothing is ever written over it.</summary>
    public static void SetAside(string path)
    {
        for (var i = 1; ; i++)
        {
            var aside = $"{path}.unreadable{i}";
            if (File.Exists(aside))
                continue;
            File.Move(path, aside);
            Log.Warning($"{path} can't be read and is kept as {aside}");
            return;
        }
    }
}
