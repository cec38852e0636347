namespace Torvane;

public abstract partial class BaseItemCraftFormula<T> : BaseCraftFormula where T : BaseItemCraft, new()
{
    public T itemCraft = new();

    public T CraftData => itemCraft;

    public override BaseItemCraft ItemCraft => itemCraft;
}
