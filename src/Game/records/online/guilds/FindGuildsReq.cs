/*
 * Asks for one page of guilds by name, with options for the fields wanted.
 */
namespace Torvane;

public partial struct FindGuildsReq : IDatabaseRecord
{
    public string? GuildName { get; set; }
    public GuildListFieldOptions FieldOptions { get; set; }
    public int Skip { get; set; }
    public int Limit { get; set; }
}
