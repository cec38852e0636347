namespace Torvane;

/// <summary>What it takes to repair items of one tier.</summary>
public partial class ItemRepair : Definition
{
    public int tier;
    public ItemAmount[] requireItems = [];
    public int requireGold;
    public int requireFuelAmount;

    /// <summary>By its untranslated title.</summary>
    public string requireSkillName = "";

    public RequireSkillLevelByRarity[] requireSkillLevels = [];

    /// <summary>The premium price of a quick repair; 0 for none.</summary>
    public int cash;

    public int Tier => tier;

    public ItemAmount[] RequireItems => requireItems;

    public int RequireGold => requireGold;

    public int RequireFuelAmount => requireFuelAmount;

    public string RequireSkillName => requireSkillName;

    public int Cash => cash;

    public struct RequireSkillLevelByRarity
    {
        public Rarity Rarity;
        public int Level;
    }
}
