namespace Torvane;

public partial struct ChargeState
{
    public bool IsStopping;

    /// <summary>Of a start.</summary>
    public bool IsLeftHand;
}
