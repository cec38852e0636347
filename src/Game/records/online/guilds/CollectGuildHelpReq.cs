namespace Torvane;

public partial struct CollectGuildHelpReq : IDatabaseRecord
{
    public int GuildId { get; set; }

    /// <summary>Who has asked for it.</summary>
    public string? CharacterId { get; set; }

    public int RequestId { get; set; }
}
