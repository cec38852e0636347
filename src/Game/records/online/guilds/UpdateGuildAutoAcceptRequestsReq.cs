/*
 * Carries a guild's switch for accepting join requests automatically.
 */
namespace Torvane;

public partial struct UpdateGuildAutoAcceptRequestsReq : IDatabaseRecord
{
    public int GuildId { get; set; }
    public bool AutoAcceptRequests { get; set; }
}
