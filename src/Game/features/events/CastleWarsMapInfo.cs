namespace Torvane;

public abstract partial class CastleWarsMapInfo : BaseMapInfo
{
}
