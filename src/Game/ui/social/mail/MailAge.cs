namespace Torvane;

internal static class MailAge
{
    public static string Of(long sentTimestamp) => (DateTimeOffset.UtcNow - DateTimeOffset.FromUnixTimeSeconds(sentTimestamp)).GetPrettyDate(false);
}
