namespace Torvane;

public partial class ImpactEffects : Definition
{
}
