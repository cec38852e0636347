/*
 * Turns a Unix time in seconds into its readable age.
 */
namespace Torvane;

internal static class MailAge
{
    public static string Of(long sentTimestamp) => (Time.UtcNow - DateTimeOffset.FromUnixTimeSeconds(sentTimestamp).UtcDateTime).GetPrettyDate(false);
}
