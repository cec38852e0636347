namespace Torvane;

public partial struct DamageAmount
{
}
