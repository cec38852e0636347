/*
 * Pairs a guild id with the experience to add.
 */
namespace Torvane;

public partial struct IncreaseGuildExpReq : IDatabaseRecord
{
    public int GuildId { get; set; }
    public int Exp { get; set; }
}
