using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;

/// <summary>
/// For other processes, which open them seconds later, and again after they were killed. The system itself hands out higher ones, and what
/// one test has taken no other gets, in whatever process.
/// </summary>
internal static class FreePorts
{
    private const int Row = 20; // the maps of a cluster take those behind its own

    // The last port of each row, open until this process ends.
    private static readonly List<TcpListener> marks = [];

    public static int Take()
    {
        while (true)
        {
            var first = 10_000 + Random.Shared.Next(1000) * Row;
            var network = IPGlobalProperties.GetIPGlobalProperties();
            var taken = network.GetActiveUdpListeners().Concat(network.GetActiveTcpListeners()).Select(point => point.Port).ToHashSet();
            if (!Enumerable.Range(first, Row).Any(taken.Contains) && TryMark(first + Row - 1))
                return first;
        }
    }

    public static string[] TakeNames(int count) => [.. Enumerable.Range(Take(), count).Select(port => $"{port}")];

    private static bool TryMark(int port)
    {
        var mark = new TcpListener(IPAddress.Loopback, port);
        try
        {
            mark.Start();
            marks.Add(mark);
            return true;
        }
        catch (SocketException)
        {
            return false; // another process was quicker
        }
    }
}
