using System.Collections.Concurrent;
using System.Globalization;

namespace Torvane;

/// <summary>
/// Which servers still speak for what they hold. A holder's name is that of a server, a # and when its process began; a later
/// process of the same server takes its place, whatever the clock says, and for good.
/// </summary>
internal sealed class StoreHolders
{
    // Whoever was cut off comes back by then, or its characters are free.
    private const double LongestAbsence = 10;

    private readonly ConcurrentDictionary<string, (string Holder, double LeftAt)> servers = new();
    private readonly HashSet<string> replaced = [];
    private readonly double startedAt = Time.RealNow;

    public static string MakeName(string server) => string.Create(CultureInfo.InvariantCulture, $"{server}#{DateTimeOffset.UtcNow.ToUnixTimeMilliseconds()}");

    public void Come(string holder)
    {
        var (server, began) = Split(holder);
        if (servers.TryGetValue(server, out var known) && known.Holder != holder)
        {
            // A service that has just begun hears of old and new ones in any order.
            var isFormer = replaced.Contains(holder) || Time.RealNow - startedAt < LongestAbsence && began < Split(known.Holder).Began;
            replaced.Add(isFormer ? holder : known.Holder);
            if (isFormer)
                return;
        }
        servers[server] = (holder, double.MaxValue);
    }

    public void Leave(string holder)
    {
        var server = Split(holder).Server;
        if (servers.TryGetValue(server, out var known) && known.Holder == holder)
            servers[server] = (holder, Time.RealNow);
    }

    public bool IsGone(string holder)
    {
        return servers.TryGetValue(Split(holder).Server, out var known)
            ? holder != known.Holder || Time.RealNow - known.LeftAt > LongestAbsence
            : Time.RealNow - startedAt > LongestAbsence;
    }

    private static (string Server, long Began) Split(string holder)
    {
        var mark = holder.LastIndexOf('#');
        return mark >= 0 && long.TryParse(holder.AsSpan(mark + 1), CultureInfo.InvariantCulture, out var began) ? (holder[..mark], began) : (holder, 0);
    }
}
