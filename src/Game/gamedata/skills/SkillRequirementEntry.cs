namespace Torvane;

/// <summary>What one level of a skill needs.</summary>
public partial struct SkillRequirementEntry
{
    public bool disallow;
    public int characterLevel;
    public float skillPoint;
    public int gold;
    public AttributeAmount[]? attributeAmounts;

    /// <summary>One of the skills is enough.</summary>
    public bool requireSkillConditionOr;

    public SkillLevel[]? skillLevels;
    public CurrencyAmount[]? currencyAmounts;
    public ItemAmount[]? itemAmounts;
}
