/*
 * Carries the name, password and email for a new login.
 */
namespace Torvane;

public partial struct CreateUserLoginReq : IDatabaseRecord
{
    public string? Username { get; set; }
    public string? Password { get; set; }
    public string? Email { get; set; }
}
