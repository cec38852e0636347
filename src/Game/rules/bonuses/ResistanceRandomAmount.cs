namespace Torvane;

public partial struct ResistanceRandomAmount
{
    public DamageElement? damageElement;
    public float minAmount;
    public float maxAmount;
    public float applyRate;
}
