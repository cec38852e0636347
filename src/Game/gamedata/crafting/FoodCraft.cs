namespace Torvane;

/// <summary>A recipe of the kitchen: the better the cook, the better what comes of it.</summary>
public partial class FoodCraft : BaseItemCraft
{
    /// <summary>From the plainest to the best.</summary>
    public BaseItem[] resultItems = [];
    public LiquidAmount[] requireLiquids = [];
    public int requireFuelAmount;
    /// <summary>A skill whose id and untranslated title are both this.</summary>
    public string requireSkill = "";
    public int requireSkillLevel = 1;

    public override BaseItem? CraftingItem => resultItems.FirstOrDefault();

    public override IEnumerable<BaseItem> AllResults => resultItems;

    public BaseItem[] ResultItems => resultItems;

    public LiquidAmount[] RequireLiquids => requireLiquids;

    public int RequireFuelAmount => requireFuelAmount;

    public string RequireSkill => requireSkill;

    public int RequireSkillLevel => requireSkillLevel;
}
