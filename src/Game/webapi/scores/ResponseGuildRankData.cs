namespace VYD;

public partial class ResponseGuildRankData
{
    public GuildRankData? allseason;
    public GuildRankData? lastseason;
    public GuildRankData? season;

    /// <summary>The best guilds of a season, and the place of the one that asked.</summary>
    public partial class GuildRankData
    {
        public GuildWarsRankData[]? arraylist;
        public int rating;
        public GuildWarsRankData? ratingdata;
    }
}
