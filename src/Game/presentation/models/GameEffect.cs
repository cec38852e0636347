namespace Torvane;

/// <summary>Something to be seen for a moment.</summary>
public partial class GameEffect : PoolDescriptor
{
    /// <summary>The place on a model where it appears.</summary>
    public string effectSocket = "";
}
