/*
 * Asks for a guild's ranking; ServerApi sets only guildid, so count stays 50.
 */
using Brevant;

namespace VYD;

public partial class RequestGuildRankData
{
    public string? guildid;
    public int count = 50;
    public string? tokenkey = WebServiceSetting.Current.scoreTokenKey;
}
