/*
 * Names what ReportClient.Check concludes from the status it gets.
 */
namespace Brevant;

public enum ReportServiceStatus
{
    /// <summary>
    /// Even a 404 counts, since something answered.
    /// </summary>
    Available,
    Unreachable,
    Failing,
}
