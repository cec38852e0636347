namespace Torvane;

public abstract partial class BaseGMCommands : Definition
{
}
