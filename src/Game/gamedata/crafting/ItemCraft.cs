/*
 * Describes one recipe: what it makes, what it costs and what skill it asks for. The data sits in
 * public fields, and the properties read through to them on each call, so a changed field shows at
 * once. The required items live in BaseItemCraft, where ItemUses.Needs searches them; it also
 * reads requireWoodAmount here, and any value above zero makes every WoodItem of tier 1 or higher
 * count as an ingredient.
 */
namespace Torvane;

/// <summary>The recipe of a crafting station or workbench: one fixed result.</summary>
public partial class ItemCraft : BaseItemCraft
{
    /// <summary>Stands for no recipe.</summary>
    public static readonly ItemCraft Empty = new();

    public BaseItem? craftingItem;
    public int requireGold;
    public CurrencyAmount[] requireCurrencies = [];

    /// <summary>The result is a container filled with this, if stated.</summary>
    public LiquidType resultLiquid;

    /// <summary>A whole stack of containers filled with this is used up, if stated.</summary>
    public LiquidType requireLiquidWithContainer;
    public LiquidAmount[] requireLiquids = [];
    public int requireWoodAmount;
    public int requireFuelAmount;

    /// <summary>By its untranslated title.</summary>
    public string requireSkill = "";
    /// <summary>
    /// Neither constructor takes the skill or its level, so a new recipe starts with an empty skill
    /// name and level 1 until the fields are set.
    /// </summary>
    public int requireSkillLevel = 1;

    /// <summary>
    /// Has to be written out, since the long constructor keeps the language from supplying one, and
    /// Empty is made with it.
    /// </summary>
    public ItemCraft() { }

    public ItemCraft(
        BaseItem? craftingItem,
        int amount,
        int requireGold,
        ItemAmount[]? requireItems,
        CurrencyAmount[]? requireCurrencies,
        LiquidType resultLiquid,
        LiquidType requireLiquidWithContainer,
        LiquidAmount[]? requireLiquids,
        int requireWoodAmount,
        int requireFuelAmount,
        string earnCurrency,
        int earnCurrencyPoint
    )
    {
        this.craftingItem = craftingItem;
        this.amount = amount;
        this.requireGold = requireGold;
        // A missing array becomes an empty one, so readers such as ItemUses.Needs can search it
        // without a null check. Arrays that are given are kept, not copied: later changes by the
        // caller show up in the recipe.
        this.requireItems = requireItems ?? [];
        this.requireCurrencies = requireCurrencies ?? [];
        this.resultLiquid = resultLiquid;
        this.requireLiquidWithContainer = requireLiquidWithContainer;
        this.requireLiquids = requireLiquids ?? [];
        this.requireWoodAmount = requireWoodAmount;
        this.requireFuelAmount = requireFuelAmount;
        this.earnCurrency = earnCurrency;
        this.earnCurrencyPoint = earnCurrencyPoint;
    }

    public override BaseItem? CraftingItem => craftingItem;

    public int RequireGold => requireGold;

    public CurrencyAmount[] RequireCurrencies => requireCurrencies;

    public LiquidType ResultLiquid => resultLiquid;

    public LiquidType RequireLiquidWithContainer => requireLiquidWithContainer;

    public LiquidAmount[] RequireLiquids => requireLiquids;

    public int RequireWoodAmount => requireWoodAmount;

    public int RequireFuelAmount => requireFuelAmount;

    public string RequireSkill => requireSkill;

    public int RequireSkillLevel => requireSkillLevel;
}
