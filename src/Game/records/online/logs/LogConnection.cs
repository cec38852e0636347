/*
 * Records a user's connection event, its kind a plain int and not a LogKind.
 */
namespace Torvane;

public partial class LogConnection : LogBase
{
    public int Kind;
    public string? UserId;
    public string? Username;
}
