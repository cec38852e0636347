/*
 * Carries the username and password of a login to check.
 */
namespace Torvane;

public partial struct ValidateUserLoginReq : IDatabaseRecord
{
    public string? Username { get; set; }
    public string? Password { get; set; }
}
