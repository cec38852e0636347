namespace Torvane;

public partial struct HelpGuildReq : IDatabaseRecord
{
    public int GuildId { get; set; }

    /// <summary>Who helps.</summary>
    public string? CharacterId { get; set; }

    /// <summary>With all of these, or it's refused.</summary>
    public int[]? RequestIds { get; set; }
}
