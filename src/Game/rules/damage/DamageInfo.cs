namespace Torvane;

public partial struct DamageInfo : IDamageInfo
{
}
