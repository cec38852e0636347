namespace Torvane;

public partial struct DamageRandomAmount
{
}
