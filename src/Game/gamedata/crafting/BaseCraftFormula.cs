namespace Torvane;

public abstract partial class BaseCraftFormula : BaseGameData
{
}
