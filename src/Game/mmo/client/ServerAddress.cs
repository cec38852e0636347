using System.Net;

namespace Torvane.MMO;

/// <summary>A server that calls itself by a loopback address means: the machine that has told you of me.</summary>
internal static class ServerAddress
{
    public static string As(string address, string teller) =>
        address.Length == 0 || IPAddress.TryParse(address, out var parsed) && IPAddress.IsLoopback(parsed) ? teller : address;
}
