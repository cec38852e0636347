namespace Torvane;

/// <summary>How often a player has asked his guild for help and been rewarded for helping, since the last update.</summary>
public partial class GetUserDailyResp : IDatabaseRecord
{
    public byte RequestCount { get; set; }
    public byte ReceivedHelpRewardCount { get; set; }
    public DateTime LastUpdate { get; set; }
}
