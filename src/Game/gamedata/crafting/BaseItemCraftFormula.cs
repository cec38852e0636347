namespace Torvane;

public abstract partial class BaseItemCraftFormula<T> : BaseCraftFormula where T : BaseItemCraft, new()
{
    public T itemCraft = new();
}
