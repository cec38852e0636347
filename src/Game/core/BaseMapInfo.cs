namespace Torvane;

public abstract partial class BaseMapInfo : BaseGameData
{
}
