/*
 * Holds what ServerApi.GetUserData reads; until then the email counts as verified.
 */
namespace Brevant;

public partial class UserData
{
    public string? email = " ";
    public bool isEmailVerified = true;
}
