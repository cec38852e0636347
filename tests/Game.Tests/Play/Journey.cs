using System.Diagnostics;

namespace Play;

/// <summary>
/// A host and a guest go through portals together over a bad line. Both move their things about all the while, and now and
/// then one of them is killed without a word and comes back.
/// </summary>
public sealed class Journey : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("brevant-journey").FullName;
    private readonly Random random;
    private readonly Action<string> tell;
    private readonly UdpRelay line;
    private readonly TravellerProcess host;
    private readonly TravellerProcess guest;

    public Journey(int seed, Action<string> tell)
    {
        (random, this.tell) = (new Random(seed), tell);
        var port = FreePorts.Take();
        line = new UdpRelay(port, 0.05, 0.03, 0.02, seed);
        host = Make("host", port, "Ada");
        guest = Make("guest", line.Port, "Bob");
        host.Start();
        guest.Start();
        Wait();
    }

    public static int Run(int portals, int seed)
    {
        using var journey = new Journey(seed, Console.WriteLine);
        for (var i = 0; i < portals; i++)
            journey.Travel(killsHost: i % 4 is 0 or 3, killsGuest: i % 4 is 1 or 3);
        return journey.Tell() ? 0 : 1;
    }

    /// <summary>Through a portal. Who is killed may be so before, on the way or after.</summary>
    public void Travel(bool killsHost, bool killsGuest)
    {
        var map = host["map"];
        Thread.Sleep(random.Next(2000));
        host.Tell("travel");
        var victims = new[] { host, guest }.Where(traveller => traveller == host ? killsHost : killsGuest).ToArray();
        if (victims.Length == 0)
            Until(() => host["map"] is { Length: > 0 } next && next != map, "the host stays where he is");
        else
            Thread.Sleep(random.Next(4000));
        foreach (var victim in victims)
            victim.Kill();
        foreach (var victim in victims)
            victim.Start();
        Wait();
        tell($"from {map} to {host["map"]}; killed: {string.Join(" and ", victims.Select(victim => victim.Name).DefaultIfEmpty("nobody"))}");
    }

    /// <summary>The guest's game dies and starts again. True if the host lets him in at the first try.</summary>
    public bool Return()
    {
        guest.Kill();
        guest.Start();
        Wait();
        return !host.Errors.Any(line => line.Contains("can't join", StringComparison.Ordinal));
    }

    /// <summary>True if everybody always owned the same, and what devices aren't told is there as well.</summary>
    public bool Tell()
    {
        TravellerProcess[] travellers = [host, guest];
        foreach (var traveller in travellers)
        {
            tell($"{traveller.Name}: {traveller.Moves + int.Parse(traveller["moves"] ?? "0")} moves, {traveller.Sums.Count} different sums");
            if (traveller.Sums.Count == 1)
                continue;
            foreach (var (sum, times) in traveller.Sums)
                tell($"  {times} times {sum}");
        }
        tell($"what only the host knows: {host["secrets"]}");
        tell($"{line.Dropped} of {line.Passed + line.Dropped} packets were lost");
        return travellers.All(traveller => traveller.Sums.Count == 1) && host["secrets"] == $"{Traveller.Secret} {Traveller.Secret}";
    }

    public void Dispose()
    {
        guest.Dispose();
        host.Dispose();
        line.Dispose();
        Directory.Delete(folder, true);
    }

    private TravellerProcess Make(string role, int port, string name) => new(role, port, Directory.CreateDirectory(Path.Combine(folder, name)).FullName, name);

    // Until both are on the same map and have moved something there.
    private void Wait()
    {
        Until(() => host["map"] is { Length: > 0 } map && guest["map"] == map, "they don't meet");
        var (hosts, guests) = (host["moves"], guest["moves"]);
        Until(() => host["moves"] != hosts && guest["moves"] != guests, "they don't move their things");
    }

    private void Until(Func<bool> isDone, string complaint)
    {
        var patience = new Patience(240);
        while (!isDone())
        {
            if (patience.IsOver)
                throw new TimeoutException(
                    $"{complaint}: host in \"{host["map"]}\", guest in \"{guest["map"]}\"\n{string.Join('\n', host.Errors.Concat(guest.Errors).TakeLast(40))}");
            Thread.Sleep(20);
        }
    }
}
