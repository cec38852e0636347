/*
 * Records which character a user entered with, and in which channel.
 */
namespace Torvane;

public partial class LogCharacterEnter : LogBase
{
    public string? UserId;
    public string? CharId;
    public string? CharName;
    public string? ChannelId;
}
