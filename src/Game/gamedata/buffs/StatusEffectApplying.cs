namespace Torvane;

public partial struct StatusEffectApplying
{
}
