using System.Buffers;

namespace Engine.Storage;

/// <summary>Where the program keeps what it stores on this machine.</summary>
public static class AppFolders
{
    private static readonly SearchValues<char> safe =
        SearchValues.Create("abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ0123456789_-. ");

    /// <summary>Saves and preferences. It need not exist yet, nor, for a new user, the folder around it.</summary>
    public static string Data { get; set; } = Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        "Brevant");

    /// <summary>
    /// The path of a file in the data folder. Its name is often made of ids that came from outside, so it may only
    /// have letters, digits, spaces and the signs "_-.", and can't lead out of the folder.
    /// </summary>
    public static string DataFile(string name)
    {
        if (name.Length is 0 or > 200 || name[0] is '.' or ' ' || name.AsSpan().ContainsAnyExcept(safe))
            throw new ArgumentException($"'{name}' can't be the name of a file");
        return Path.Combine(Data, name);
    }
}
