namespace VYD;

public partial class ResponsePlayerRankData
{
    public PlayerRankData? season;
    public PlayerRankData? lastseason;
    public PlayerRankData? allseason;

    /// <summary>The best players of a season, and the place of the one who asked.</summary>
    public partial class PlayerRankData
    {
        public PlayerGuildWarsRankData[]? arraylist;
        public int rating;
        public PlayerGuildWarsRankData? ratingdata;
    }
}
