/*
 * Carries the access token to store for a user.
 */
namespace Torvane;

public partial struct UpdateAccessTokenReq : IDatabaseRecord
{
    public string? UserId { get; set; }
    public string? AccessToken { get; set; }
}
