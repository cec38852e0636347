/*
 * Holds one character's running totals in a castle war; numbers start at 0.
 */
namespace Torvane;

public partial class CastleWarsPlayerData
{
    /// <summary>The character's.</summary>
    public string Id = "";

    public string UserId = "";
    public string UserName = "";
    public int GuildId;
    public int Score;
    public int Kill;
    public int Dead;
}
