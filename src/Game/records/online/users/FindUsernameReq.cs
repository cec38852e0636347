/*
 * Carries a username to look up; FindUsernameResp holds a count.
 */
namespace Torvane;

public partial struct FindUsernameReq : IDatabaseRecord
{
    public string? Username { get; set; }
}
