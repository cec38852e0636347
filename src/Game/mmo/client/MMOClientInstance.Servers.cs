using System.Globalization;

namespace Torvane.MMO;

public partial class MMOClientInstance
{
    private const int StandardPort = 6000;
    private const string Web = "ws://";
    private const string SecureWeb = "wss://";

    // Whoever names a server on the command line wants to play there.
    private void AddNamedServer()
    {
        if (!ConfigReader.ReadArgs(Environment.GetCommandLineArgs(), "--central", out string? named) || named!.Length == 0)
            return;
        webSocketSecure |= named.StartsWith(SecureWeb, StringComparison.Ordinal);
        useWebSocket |= webSocketSecure || named.StartsWith(Web, StringComparison.Ordinal);
        var (address, port) = Split(named[(named.IndexOf("://", StringComparison.Ordinal) is >= 0 and var way ? way + 3 : 0)..]);
        networkSettings = [new() { Name = named, defaultTitle = address, networkAddress = address, networkPort = port }, .. networkSettings];
    }

    // An IPv6 address has colons of its own.
    private static (string Address, int Port) Split(string named)
    {
        var colon = named.LastIndexOf(':');
        return colon > 0 && named.IndexOf(':') == colon
            && ushort.TryParse(named.AsSpan(colon + 1), NumberStyles.None, CultureInfo.InvariantCulture, out var port)
            ? (named[..colon], port)
            : (named, StandardPort);
    }
}
