namespace Torvane;

public abstract partial class BaseGameDatabase : Definition
{
}
