namespace Torvane;

// Crafts that are paid with premium currency in place of ingredients.
public abstract partial class BaseItemCraft
{
    public virtual bool CanQuickCraft(IPlayerCharacterData character, int multiply) => throw new NotImplementedException();

    public virtual Task<bool> QuickCraft(IPlayerCharacterData character, int multiply) => throw new NotImplementedException();
}
