/*
 * Answers a login check with a user id, which may be null.
 */
namespace Torvane;

public partial struct ValidateUserLoginResp : IDatabaseRecord
{
    public string? UserId { get; set; }
}
