using System.Globalization;

namespace Torvane.MMO;

public partial class MMOClientInstance
{
    private const int StandardPort = 6000;

    // Whoever names a server on the command line wants to play there.
    private void AddNamedServer()
    {
        if (!ConfigReader.ReadArgs(Environment.GetCommandLineArgs(), "--central", out string? named) || named!.Length == 0)
            return;
        var (address, port) = Split(named);
        networkSettings = [new() { Name = named, defaultTitle = address, networkAddress = address, networkPort = port }, .. networkSettings];
    }

    // An IPv6 address has colons of its own.
    private static (string Address, int Port) Split(string named)
    {
        var colon = named.LastIndexOf(':');
        return colon > 0 && named.IndexOf(':') == colon && ushort.TryParse(named.AsSpan(colon + 1), NumberStyles.None, CultureInfo.InvariantCulture, out var port)
            ? (named[..colon], port)
            : (named, StandardPort);
    }
}
