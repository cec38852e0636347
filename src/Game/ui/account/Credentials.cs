namespace Torvane.MMO;

/// <summary>
/// Passwords by name, for as long as the program runs. There is no store here that the platform protects, and a file could be read
/// by whoever finds it.
/// </summary>
internal static class Credentials
{
    private static readonly Dictionary<string, string> passwords = [];

    public static string Get(string name) => passwords.GetValueOrDefault(name, "");

    public static void Set(string name, string password) => passwords[name] = password;

    public static void Remove(string name) => passwords.Remove(name);
}
