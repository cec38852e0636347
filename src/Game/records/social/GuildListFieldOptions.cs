/*
 * Gives each optional field of GuildListEntry its own bit.
 */
namespace Torvane;

[Flags]
public enum GuildListFieldOptions
{
    None = 0,
    GuildMessage = 1,
    GuildMessage2 = 2,
    Score = 4,
    Options = 8,
    AutoAcceptRequests = 16,
    Rank = 32,
    CurrentMembers = 64,
    MaxMembers = 128,
    /// <summary>
    /// The sum of the eight bits above, so a new one changes it.
    /// </summary>
    All = 255,
}
