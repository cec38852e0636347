/*
 * Carries the fields of RegisterPanel to the register service.
 */
namespace VYD;

public partial class RequestRegisterAccountData
{
    public string? username;
    public string? email;
    public string? password;
    public string? repassword;
}
