namespace Torvane;

public partial struct ReloadState
{
    public bool IsLeftHand;

    /// <summary>In all; only the server knows it.</summary>
    public int ReloadingAmmoAmount;
}
