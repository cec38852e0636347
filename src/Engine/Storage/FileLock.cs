namespace Engine.Storage;

/// <summary>A mark that one program at a time can have. It ends with the program, however that ends.</summary>
public static class FileLock
{
    /// <summary>Null if somebody has it. Where there is no room for a mark, nobody else can make one either.</summary>
    public static IDisposable? TryTake(string path)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
            return new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException)
        {
            return File.Exists(path) ? null : Stream.Null;
        }
    }
}
