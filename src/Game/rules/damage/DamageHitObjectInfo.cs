namespace Torvane;

public partial struct DamageHitObjectInfo
{
}
