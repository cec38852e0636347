/*
 * Holds what RegisterPlayers notes about a character when it first joins a raid.
 */
namespace Torvane;

public partial class RaidDungeonPlayerData
{
    public long ConnectId;

    /// <summary>The character's.</summary>
    public string Id = "";

    public string UserId = "";
    public string UserName = "";
    public int GuildId;
    public int Score;
}
