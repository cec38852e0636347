namespace Torvane;

public abstract partial class BaseMessageManager : Definition
{
}
