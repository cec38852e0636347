using Brevant;

namespace VYD;

/// <summary>A player's result in the battle royale.</summary>
public partial class PlayerBattleRoyaleRankData
{
    public string? id;
    public string? name;
    public string? guildname;
    public int kill;
    public int win;
    public int participate = 1;
    public string? tokenkey = WebServiceSetting.Current.scoreTokenKey;
}
