namespace Torvane;

public abstract partial class BaseCustomDamageInfo : Definition, IDamageInfo
{
}
