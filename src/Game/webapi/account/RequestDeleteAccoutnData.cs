/*
 * Carries the access token that ServerApi.RequestDeleteAccount posts.
 */
namespace VYD;

public partial class RequestDeleteAccoutnData
{
    public string? accessToken;
}
