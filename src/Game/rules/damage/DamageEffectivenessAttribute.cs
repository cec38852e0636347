/*
 * Pairs an attribute, which may be null, with its effectiveness.
 */
namespace Torvane;

public partial struct DamageEffectivenessAttribute
{
    public Attribute? attribute;
    public float effectiveness;
}
