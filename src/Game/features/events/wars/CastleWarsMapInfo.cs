namespace Torvane;

public abstract partial class CastleWarsMapInfo : EventMapInfo
{
}
