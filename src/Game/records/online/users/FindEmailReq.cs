/*
 * Carries an email address to look up; FindEmailResp holds a count.
 */
namespace Torvane;

public partial struct FindEmailReq : IDatabaseRecord
{
    public string? Email { get; set; }
}
