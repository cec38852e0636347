namespace Torvane;

public abstract partial class BaseItem : BaseGameData, IItem
{
}
