namespace Torvane;

public partial class GMCommands : BaseGMCommands
{
}
