namespace Torvane;

public partial struct AttackState
{
    /// <summary>Nothing: it comes from the time of the message that starts the attack.</summary>
    public int? SimulateSeed;
    public bool IsLeftHand;
}
