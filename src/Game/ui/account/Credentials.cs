using Engine.Storage;

namespace Torvane.MMO;

/// <summary>
/// Passwords by name. They outlast the program only where the system protects them; a file could be read by whoever finds it.
/// </summary>
internal static class Credentials
{
    private static readonly Dictionary<string, string> passwords = [];
    private static Task last = Task.CompletedTask;

    // Whoever signs out and leaves wants to be forgotten.
    static Credentials() => AppDomain.CurrentDomain.ProcessExit += (_, _) => last.Wait(TimeSpan.FromSeconds(2));

    /// <summary>Of those that have been fetched, or set since the start.</summary>
    public static string Get(string name) => passwords.GetValueOrDefault(name, "");

    /// <summary>Done at once where nothing is kept. Elsewhere the player may first have to unlock his keyring.</summary>
    public static async Task Fetch(IEnumerable<string> names)
    {
        if (SecretStore.Current is not { } store || names.Where(name => !passwords.ContainsKey(name)).ToArray() is not { Length: > 0 } missing)
            return;
        var found = await Queue(() => Array.ConvertAll(missing, store.Read));
        for (var i = 0; i < missing.Length; i++)
            passwords.TryAdd(missing[i], found[i] ?? "");
    }

    public static void Set(string name, string password)
    {
        if (Get(name) == password)
            return;
        passwords[name] = password;
        if (SecretStore.Current is { } store)
            Queue(() => store.Write(name, password)).Forget();
    }

    public static void Remove(string name)
    {
        if (passwords.TryGetValue(name, out var known) && known.Length == 0)
            return;
        passwords[name] = "";
        if (SecretStore.Current is { } store)
            Queue(() => store.Remove(name)).Forget();
    }

    /// <summary>As after a start of the program.</summary>
    internal static void Forget() => passwords.Clear();

    // One after the other, and beside the game.
    private static Task Queue(Action work) => Queue(() =>
    {
        work();
        return true;
    });

    private static Task<T> Queue<T>(Func<T> work)
    {
        var next = last.ContinueWith(_ => work(), CancellationToken.None, TaskContinuationOptions.None, TaskScheduler.Default);
        last = next;
        return next;
    }
}
