namespace Torvane;

public partial struct RequestHelpToGuildMemberMessage
{
}
