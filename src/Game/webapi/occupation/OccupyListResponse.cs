namespace Torvane.GuildWar;

/// <summary>A page of a map's or a guild's history.</summary>
public partial class OccupyListResponse
{
    public List<OccupyData> list = [];
    public int limit = 20;
    public int page = 1;
    public int totalPage = 1;
}
