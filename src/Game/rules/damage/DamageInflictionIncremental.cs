namespace Torvane;

public partial struct DamageInflictionIncremental
{
}
