using Torvane.MMO;

namespace Torvane;

public abstract partial class BaseGameNetworkManager
{
    /// <summary>Keeps what users own. A manager without a cluster brings its own.</summary>
    public virtual IDatabaseClient? DatabaseClient => MMOServerInstance.Singleton?.DatabaseClient;
}
