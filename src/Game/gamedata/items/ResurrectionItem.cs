namespace Torvane;

/// <summary>Brings its dead user back. The rates are shares of the maximum.</summary>
public partial class ResurrectionItem : BuffGivingItem
{
    public float resurrectHpRate = 1;
    public float resurrectMpRate = 1;
    public float resurrectStaminaRate = 1;
    public float resurrectFoodRate = 1;
    public float resurrectWaterRate = 1;
}
