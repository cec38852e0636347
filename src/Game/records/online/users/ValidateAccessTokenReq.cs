/*
 * Carries a user id and the access token to check against it.
 */
namespace Torvane;

public partial struct ValidateAccessTokenReq : IDatabaseRecord
{
    public string? UserId { get; set; }
    public string? AccessToken { get; set; }
}
