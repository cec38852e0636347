namespace Torvane;

/// <summary>Which extra bonuses an equipment item may roll, and how many of them at most.</summary>
public partial struct ItemRandomBonus
{
    /// <summary>0 or less: no cap.</summary>
    public int maxRandomStatsAmount;
    public RandomCharacterStats randomCharacterStats;
    public RandomCharacterStats randomCharacterStatsRate;
    public AttributeRandomAmount[]? randomAttributeAmounts;
    public AttributeRandomAmount[]? randomAttributeAmountRates;
    public ResistanceRandomAmount[]? randomResistanceAmounts;
    public ArmorRandomAmount[]? randomArmorAmounts;
    public ArmorRandomAmount[]? randomArmorAmountRates;
    public DamageRandomAmount[]? randomDamageAmounts;
    public DamageRandomAmount[]? randomDamageAmountRates;
    public SkillRandomLevel[]? randomSkillLevels;
}
