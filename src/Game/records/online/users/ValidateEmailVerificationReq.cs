/*
 * Names the user whose email verification is to be checked.
 */
namespace Torvane;

public partial struct ValidateEmailVerificationReq : IDatabaseRecord
{
    public string? UserId { get; set; }
}
