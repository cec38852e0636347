/*
 * Reads and writes the occupation of maps through RestClient, which wraps each answer in a
 * RestResult. The calls join their path to apiUrl and send secretKey along, so both must be set
 * first.
 */
using Engine.Web;

namespace Torvane.GuildWar;

/// <summary>Which guild holds which map, and who held it before.</summary>
public partial class GuildWarRestClient : RestClient
{
    [FormerName("url")] public string apiUrl = "";
    [FormerName("accessToken")] public string secretKey = "";

    public Task<RestResult<OccupyListResponse>> GetOccupyHistoryList(int guildId, int limit, int page) =>
        GetPage($"/occupy-history/{guildId}", limit, page);

    public Task<RestResult<OccupyListResponse>> GetOccupyHistoryList(int guildId, string mapName, int limit, int page) =>
        GetPage($"/occupy-history/{guildId}/{mapName}", limit, page);

    public Task<RestResult<OccupyListResponse>> GetOccupyHistoryList(string mapName, int limit, int page) =>
        GetPage($"/occupy-history-by-map/{mapName}", limit, page);

    public Task<RestResult<OccupyData>> GetOccupy(string mapName) => Get<OccupyData>(WebRequest.Join(apiUrl, "/" + mapName), secretKey);

    /// <summary>
    /// The parameter names become the member names of the posted record, so renaming one changes
    /// what is sent.
    /// </summary>
    public Task<RestResult> CreateOccupy(string mapName, int guildId, string? guildName, string? guildOptions, bool attackerWin) =>
        Post(WebRequest.Join(apiUrl, "/internal/occupy"), new { mapName, guildId, guildName, guildOptions, attackerWin }, secretKey);

    /// <summary>
    /// Shared by the history queries, which differ only in their path. Guild 7 with limit 20 and
    /// page 2 asks for /occupy-history/7?limit=20&amp;page=2.
    /// </summary>
    private Task<RestResult<OccupyListResponse>> GetPage(string path, int limit, int page) =>
        Get<OccupyListResponse>(WebRequest.Join(apiUrl, $"{path}?limit={limit}&page={page}"), secretKey);
}
