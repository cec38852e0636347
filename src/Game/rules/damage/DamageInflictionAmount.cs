namespace Torvane;

public partial struct DamageInflictionAmount
{
}
