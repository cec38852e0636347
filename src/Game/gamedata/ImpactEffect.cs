namespace Torvane;

public partial struct ImpactEffect
{
}
