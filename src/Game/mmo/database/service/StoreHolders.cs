using System.Collections.Concurrent;
using System.Globalization;

namespace Torvane;

/// <summary>
/// Which servers still speak for what they hold. A holder's name is that of a server, a # and when its process began; a later
/// process of the same server takes its place.
/// </summary>
internal sealed class StoreHolders
{
    // Whoever was cut off comes back by then, or its characters are free.
    private const double LongestAbsence = 10;

    private readonly ConcurrentDictionary<string, (long Began, double LeftAt)> servers = new();
    private readonly double startedAt = Time.RealNow;

    public static string MakeName(string server) => string.Create(CultureInfo.InvariantCulture, $"{server}#{DateTimeOffset.UtcNow.ToUnixTimeMilliseconds()}");

    public void Come(string holder)
    {
        var (server, began) = Split(holder);
        servers.AddOrUpdate(server, (began, double.MaxValue), (_, known) => began >= known.Began ? (began, double.MaxValue) : known);
    }

    public void Leave(string holder)
    {
        var (server, began) = Split(holder);
        if (servers.TryGetValue(server, out var known) && known.Began == began)
            servers[server] = (began, Time.RealNow);
    }

    public bool IsGone(string holder)
    {
        var (server, began) = Split(holder);
        return servers.TryGetValue(server, out var known)
            ? began != known.Began || Time.RealNow - known.LeftAt > LongestAbsence
            : Time.RealNow - startedAt > LongestAbsence;
    }

    private static (string Server, long Began) Split(string holder)
    {
        var mark = holder.LastIndexOf('#');
        return mark >= 0 && long.TryParse(holder.AsSpan(mark + 1), CultureInfo.InvariantCulture, out var began) ? (holder[..mark], began) : (holder, 0);
    }
}
