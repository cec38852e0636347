/*
 * Asks for a user's level, with an access token beside the id.
 */
namespace Torvane;

public partial struct GetUserLevelReq : IDatabaseRecord
{
    public string? UserId { get; set; }
    public string? AccessToken { get; set; }
}
