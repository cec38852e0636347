namespace Torvane;

public partial struct AttackState
{
    /// <summary>Nothing: it comes from the time of the message that starts the attack.</summary>
    public int? SimulateSeed;
    public bool IsLeftHand;

    /// <summary>Seconds by which word of it came late to the server.</summary>
    public double Delay;
}
