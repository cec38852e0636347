namespace Torvane;

public partial struct HarvestEffectiveness
{
}
