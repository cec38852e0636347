/*
 * Joins fixed paths to the host path of the current web service setting, which is read anew at
 * each access, so nothing is cached here.
 */
using Brevant;

namespace Torvane.MMO;

/// <summary>Paths of the account service.</summary>
public static class Urls
{
    private static string SecureUrl => WebServiceSetting.Current.hostApiPath;

    public static string GetOwnData => $"{SecureUrl}/user/data/get";
    public static string PurchaseApple => $"{SecureUrl}/purchase/Apple/create";
    public static string PurchaseGoogle => $"{SecureUrl}/purchase/Google/create";
}
