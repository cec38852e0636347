namespace Torvane;

public partial struct StatusEffectResistanceIncremental
{
}
