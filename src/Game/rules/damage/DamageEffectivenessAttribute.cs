namespace Torvane;

public partial struct DamageEffectivenessAttribute
{
}
