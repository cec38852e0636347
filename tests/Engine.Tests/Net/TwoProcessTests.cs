/*
 * Starts the Engine.Peer program twice with the same seed, once as host and once as guest, and
 * puts a UdpRelay between them that loses packets. Both outputs are read to their end, and the
 * lines beginning with '=' must be the same on both sides.
 */
using System.Diagnostics;
using Xunit.Abstractions;

/// <summary>
/// A host and a client, each a process of its own, change their world at random over a bad line. Some quiet seconds later both
/// hold the same.
/// </summary>
public class TwoProcessTests(ITestOutputHelper output)
{
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public async Task After_thousands_of_changes_both_sides_hold_the_same(int seed)
    {
        // Two numbers belong to a process id, one for each seed: 123456 gives 26913 and 26914.
        var port = 20_000 + Environment.ProcessId % 10_000 * 2 + seed;
        using var relay = new UdpRelay(port, loss: 0.05, delay: 0.1, jitter: 0.005, seed);
        using var host = Start("host", port, seed);
        using var guest = Start("guest", relay.Port, seed);
        // Both are read at the same time, because a process whose output pipe fills up stops until
        // somebody reads it.
        var lines = await Task.WhenAll(host.StandardOutput.ReadToEndAsync(), guest.StandardOutput.ReadToEndAsync());
        var (hostSays, guestSays) = (Lines(lines[0]), Lines(lines[1]));
        output.WriteLine($"the line dropped {relay.Dropped} of {relay.Dropped + relay.Passed} packets; {guestSays.Last()}");
        Assert.DoesNotContain(hostSays.Concat(guestSays), line => !line.StartsWith('=') && !line.StartsWith("started") && !line.StartsWith("changes"));
        // These two checks keep the comparison from passing on a good line or on nearly empty
        // outputs.
        Assert.True(relay.Dropped > 30);
        Assert.True(hostSays.Length > 20, lines[0]);
        Assert.Equal(hostSays.Where(line => line.StartsWith('=')), guestSays.Where(line => line.StartsWith('=')));
    }

    private static string[] Lines(string text) => text.Split('\n', StringSplitOptions.RemoveEmptyEntries);

    private static Process Start(string role, int port, int seed)
    {
        var folder = AppContext.BaseDirectory;
        var start = new ProcessStartInfo("dotnet")
        {
            ArgumentList = { "exec", "--runtimeconfig", Path.Combine(folder, "Engine.Tests.runtimeconfig.json"),
                Path.Combine(folder, "Engine.Peer.dll"), role, $"{port}", $"{seed}", "6000" },
            RedirectStandardOutput = true,
        };
        return Process.Start(start)!;
    }
}
