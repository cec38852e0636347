using Brevant;

namespace VYD;

/// <summary>A guild's result in the castle wars.</summary>
public partial class GuildWarsRankData
{
    public string? guildid;
    public string? guildname;
    public int win;
    public int score;
    public string? tokenkey = WebServiceSetting.Current.scoreTokenKey;
}
