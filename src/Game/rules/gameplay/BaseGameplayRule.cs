namespace Torvane;

public abstract partial class BaseGameplayRule : Definition
{
}
