/*
 * Pairs a character's id with the two daily counters to store.
 */
namespace Torvane;

public partial class SetUserDailyReq : IDatabaseRecord
{
    public string CharacterId { get; set; } = "";
    public byte RequestCount { get; set; }
    public byte ReceivedHelpRewardCount { get; set; }
}
