namespace Torvane;

/// <summary>What a character needs to raise a skill, growing with the level.</summary>
public partial struct SkillRequirement()
{
    public bool disallow;
    public IncrementalInt characterLevel;
    public IncrementalFloat skillPoint = new(1);
    public IncrementalInt gold;
    public AttributeAmount[]? attributeAmounts;
    public SkillLevel[]? skillLevels;
    public CurrencyAmount[]? currencyAmounts;
    public ItemAmount[]? itemAmounts;
}
