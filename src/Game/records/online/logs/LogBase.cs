/*
 * Holds the place and address fields that log entries share.
 */
namespace Torvane;

public partial class LogBase
{
    public string? Map;
    public string? Location;
    public string? IpAddress;
}
