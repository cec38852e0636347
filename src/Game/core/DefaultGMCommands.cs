namespace Torvane;

public partial class DefaultGMCommands : BaseGMCommands
{
}
