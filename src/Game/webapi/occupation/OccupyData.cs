namespace Torvane.GuildWar;

/// <summary>Which guild holds a map.</summary>
public struct OccupyData
{
    public long id;
    public string mapName;
    public int guildId;
    public string guildName;
    public string guildOptions;
}
