/*
 * Connection settings, by default the loopback address, port 7770 and four connections.
 */
namespace Torvane;

public partial class NetworkSetting : Definition
{
    public string networkAddress = "127.0.0.1";
    public int networkPort = 7770;
    public int maxConnections = 4;
}
