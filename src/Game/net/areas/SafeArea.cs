namespace Torvane;

public partial class SafeArea : Component
{
    /// <summary>What lies on it is passed by rays.</summary>
    public const int IgnoreRaycastLayer = 2;
}
