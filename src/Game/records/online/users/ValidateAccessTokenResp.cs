/*
 * Answers an access token check with a plain yes or no.
 */
namespace Torvane;

public partial struct ValidateAccessTokenResp : IDatabaseRecord
{
    public bool IsPass { get; set; }
}
