namespace Torvane;

public partial class SpecialAbilityData
{
    public SpecialAbility Ability;

    /// <summary>Rates are in ten-thousandths.</summary>
    public int Value;
    public int Rarity;
}
