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
        playerName?.text = data.name ?? "";
        guildName?.text = data.guildname ?? "";
        win?.text = $"{data.win}";
        score?.text = $"{data.score}";
        kill?.text = $"{data.kill}";
        dead?.text = $"{data.dead}";
        mvp?.text = $"{data.mvp}";
        participate?.text = $"{data.participate}";
    }
}
