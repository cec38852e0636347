namespace Torvane;

public partial struct ArmorRandomAmount
{
    public DamageElement? damageElement;
    public float minAmount;
    public float maxAmount;
    public float applyRate;
}
