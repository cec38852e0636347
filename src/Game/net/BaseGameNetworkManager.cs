using Engine.Net;

namespace Torvane;

public abstract partial class BaseGameNetworkManager : WorldNetworkManager
{
    public static BaseGameNetworkManager? Singleton { get; protected set; }

    /// <summary>The map that is being played.</summary>
    public static BaseMapInfo? CurrentMapInfo { get; set; }
}
