namespace Engine.Storage;

/// <summary>A mark that one program at a time can have. It ends with the program, however that ends.</summary>
public static class FileLock
{
    /// <summary>Null if somebody has it. Where no mark can be made, for want of room or of rights, nobody is kept out.</summary>
    public static IDisposable? TryTake(string path)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
            // Reading is enough, also for one that came back from a backup and may not be changed.
            return new FileStream(path, FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
        }
        catch (IOException)
        {
            return File.Exists(path) ? null : Stream.Null;
        }
        catch (UnauthorizedAccessException)
        {
            return Stream.Null;
        }
    }
}
