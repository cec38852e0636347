/*
 * Gives a database tagged logging by severity, which BaseDatabase forwards to Log.
 */
namespace Torvane;

public partial interface IDatabaseLogging
{
    void LogInformation(string tag, string msg);

    void LogWarning(string tag, string msg);

    void LogError(string tag, string msg);

    void LogException(string tag, Exception ex);
}
