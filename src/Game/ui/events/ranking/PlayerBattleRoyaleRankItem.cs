/*
 * Fills one row of a battle royale ranking through Init, which works out the share of won matches
 * itself and leaves the labels for score, deaths and mvp as they are.
 */
using VYD;

namespace Torvane;

/// <summary>A player's place in the battle royale, which counts nothing but wins, kills and matches.</summary>
public partial class PlayerBattleRoyaleRankItem : Component, IRankItem<PlayerBattleRoyaleRankData>
{
    public TextWrapper? playerNumber;
    public TextWrapper? playerName;
    public TextWrapper? win;
    public TextWrapper? score;
    public TextWrapper? kill;
    public TextWrapper? dead;
    public TextWrapper? mvp;
    public TextWrapper? participate;
    public TextWrapper? winrate;

    public void Init(int rank, PlayerBattleRoyaleRankData data)
    {
        playerNumber?.text = $"{rank}";
        playerName?.text = data.name ?? "";
        win?.text = TextFormat.Number(data.win, "N0");
        kill?.text = TextFormat.Number(data.kill, "N0");
        participate?.text = TextFormat.Number(data.participate, "N0");
        // Below one match the rate is 0, so nothing is divided by zero. Multiplying by 100f keeps
        // the fraction: 3 wins in 8 matches give 37.5.
        winrate?.text = $"{TextFormat.Number(data.participate < 1 ? 0 : data.win * 100f / data.participate, "N2")}%";
    }
}
