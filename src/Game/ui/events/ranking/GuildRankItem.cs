/*
 * Fills one row of a guild ranking: the tab copies or reuses the row and calls Init, which writes
 * the rank and the guild's figures into whichever labels are assigned.
 */
using VYD;

namespace Torvane;

/// <summary>A guild's place in the castle wars.</summary>
public partial class GuildRankItem : Component, IRankItem<GuildWarsRankData>
{
    public TextWrapper? guildRank;
    public TextWrapper? guildName;
    public TextWrapper? win;
    public TextWrapper? score;

    public void Init(int rank, GuildWarsRankData data)
    {
        guildRank?.text = $"{rank}";
        guildName?.text = data.guildname ?? "";
        win?.text = TextFormat.Number(data.win, "N0");
        score?.text = TextFormat.Number(data.score, "N0");
    }
}
