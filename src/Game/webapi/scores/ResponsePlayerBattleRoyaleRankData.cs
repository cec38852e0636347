/*
 * Holds the battle royale rankings of three spans; a span, its list and its single record may each
 * be null.
 */
namespace VYD;

public partial class ResponsePlayerBattleRoyaleRankData
{
    public PlayerRankData? season;
    public PlayerRankData? lastseason;
    public PlayerRankData? allseason;

    public partial class PlayerRankData
    {
        public PlayerBattleRoyaleRankData[]? arraylist;
        public int rating;
        public PlayerBattleRoyaleRankData? ratingdata;
    }
}
