namespace Torvane;

/// <summary>What one attacker has done to a monster since it last died.</summary>
public partial struct ReceivedDamageRecord
{
    public double lastReceivedDamageTime;
    public int totalReceivedDamage;
}
