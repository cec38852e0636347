/*
 * Answers an email verification check with a plain yes or no.
 */
namespace Torvane;

public partial struct ValidateEmailVerificationResp : IDatabaseRecord
{
    public bool IsPass { get; set; }
}
