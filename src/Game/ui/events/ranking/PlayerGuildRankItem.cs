/*
 * Fills one row of the players' castle war ranking through Init, both for the copies in the list
 * and for the separate row of whoever looks.
 */
using VYD;

namespace Torvane;

/// <summary>A player's place in the castle wars.</summary>
public partial class PlayerGuildRankItem : Component, IRankItem<PlayerGuildWarsRankData>
{
    public TextWrapper? playerRank;
    public TextWrapper? playerName;
    public TextWrapper? guildName;
    public TextWrapper? win;
    public TextWrapper? score;
    public TextWrapper? kill;
    public TextWrapper? dead;
    public TextWrapper? mvp;
    public TextWrapper? participate;

    public void Init(int rank, PlayerGuildWarsRankData data)
    {
        playerRank?.text = $"{rank}";
        // The own row is filled again for another season, so a missing name is written as empty
        // text; skipping it would leave the previous name standing.
        playerName?.text = data.name ?? "";
        guildName?.text = data.guildname ?? "";
        win?.text = TextFormat.Number(data.win, "N0");
        score?.text = TextFormat.Number(data.score, "N0");
        kill?.text = TextFormat.Number(data.kill, "N0");
        dead?.text = TextFormat.Number(data.dead, "N0");
        mvp?.text = TextFormat.Number(data.mvp, "N0");
        participate?.text = TextFormat.Number(data.participate, "N0");
    }
}
