/*
 * Carries one player's castle wars figures, in updates as well as in rankings; mvp and win are
 * filled with 1 or 0.
 */
using Brevant;

namespace VYD;

/// <summary>A player's result in the castle wars.</summary>
public partial class PlayerGuildWarsRankData
{
    public string? id;
    public string? name;
    public string? guildname;
    public int score;
    public int kill;
    public int dead;
    public int mvp;
    public int win;
    public int participate;
    public string? tokenkey = WebServiceSetting.Current.scoreTokenKey;
}
