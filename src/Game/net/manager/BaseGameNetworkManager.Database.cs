namespace Torvane;

public abstract partial class BaseGameNetworkManager
{
    /// <summary>Keeps what users own, where somebody does.</summary>
    public virtual IDatabaseClient? DatabaseClient => null;
}
