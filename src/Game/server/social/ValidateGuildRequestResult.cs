namespace Torvane;

/// <summary>Whether a guild can be changed as asked, and which guild that is.</summary>
public readonly record struct ValidateGuildRequestResult(bool IsSuccess, UITextKeys GameMessage, int GuildId, GuildData? Guild)
{
    public ValidateGuildRequestResult(UITextKeys gameMessage) : this(false, gameMessage, 0, null) { }

    public ValidateGuildRequestResult(int guildId, GuildData? guild) : this(true, UITextKeys.NONE, guildId, guild) { }

    public static implicit operator ValidateGuildRequestResult(UITextKeys refusal) => new(refusal);
}
