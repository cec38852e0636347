namespace Torvane;

public partial struct DamageRandomAmount
{
    public DamageElement? damageElement;

    /// <summary>From which the lower end is drawn, and below the upper one.</summary>
    public MinMaxFloat minAmount;

    public MinMaxFloat maxAmount;
    public float applyRate;
}
