namespace Torvane;

/// <summary>One row of the VIP table: what a level takes and gives. Rewards are percentages.</summary>
public partial class VipData
{
    public int Vip;
    public int Exp;
    public int ExpReward;
    public int GoldReward;
    public int NameFrame;
}
