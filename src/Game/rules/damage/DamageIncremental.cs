namespace Torvane;

public partial struct DamageIncremental
{
}
