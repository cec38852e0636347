using System.Net;

namespace Torvane.MMO;

/// <summary>
/// Counts how often somebody has tried something lately. Passwords are found by trying. A name is counted for each address, so that
/// strangers can't keep its owner out.
/// </summary>
internal sealed class SignInTries
{
    private const int MostOfName = 5;

    // Whoever shares a line has one address.
    private const int MostOfAddress = 20;
    private const double Seconds = 10;

    // How much of a try with the right password is forgotten. To check one costs the database some work, so they aren't free.
    private const double Forgiven = 0.75;

    private readonly Dictionary<(IPAddress? Network, string Name), (double Since, double Count)> tries = [];

    /// <summary>False if it was too often.</summary>
    /// <param name="name">Without one, only the address counts.</param>
    public bool Add(IPAddress? address, string name = "")
    {
        Forget();
        var network = NetworkOf(address);
        // Beyond that nothing more is remembered, or whoever makes up names would fill this.
        return Count(network, "") <= MostOfAddress && (name.Length == 0 || Count(network, name.ToUpperInvariant()) <= MostOfName);
    }

    /// <summary>It was right: a house full of players may come back at once, and whoever is thrown out may try again and again.</summary>
    public void TakeBack(IPAddress? address, string name = "")
    {
        var network = NetworkOf(address);
        TakeBack((network, ""), 1);
        if (name.Length > 0)
            TakeBack((network, name.ToUpperInvariant()), Forgiven);
    }

    private void TakeBack((IPAddress? Network, string Name) key, double part)
    {
        if (tries.TryGetValue(key, out var known))
            tries[key] = known with { Count = known.Count - part };
    }

    private double Count(IPAddress? network, string name)
    {
        var (since, count) = tries.GetValueOrDefault((network, name), (Time.RealNow, 0));
        tries[(network, name)] = (since, ++count);
        return count;
    }

    // With IPv6 a single line has more addresses than anybody could count.
    private static IPAddress? NetworkOf(IPAddress? address)
    {
        if (address is null || address.GetAddressBytes() is not { Length: 16 } bytes)
            return address;
        if (address.IsIPv4MappedToIPv6)
            return address.MapToIPv4();
        Array.Clear(bytes, 8, 8);
        return new IPAddress(bytes);
    }

    private void Forget()
    {
        foreach (var (key, (since, _)) in tries)
        {
            if (Time.RealNow - since > Seconds)
                tries.Remove(key);
        }
    }
}
