/*
 * Starts AnalyticsStartup with its reports directed to a StudioServer, logs errors and looks at
 * what arrives. The address is cleared once the app is there, so it must have been read by then.
 * The same error logged three times must give one report, and an error logged after the object is
 * destroyed none.
 */
using Brevant;

namespace Services;

public sealed class ReportTests : EngineTest
{
    [Fact]
    public void TheStudioHearsOnceOfEachFailure()
    {
        using var server = new StudioServer();
        WebServiceSetting.Current.reportPath = server.Address + "/reports";
        var startup = new GameObject("analytics").Add<AnalyticsStartup>();
        Await(() => startup.app is not null, frame: 0.05);
        WebServiceSetting.Current.reportPath = "";
        for (var i = 0; i < 3; i++)
            Log.Error(new InvalidOperationException("no \"hat\""), "dressing failed");
        // Two requests are awaited because something other than the report reaches the server as
        // well.
        Await(() => server.Requests.Count > 1, frame: 0.05);
        startup.GameObject.Destroy();
        Step();
        Log.Error(new InvalidOperationException("no shoes"), "dressing failed");
        Step(5);
        // Single fails on a second report just as it does on none, so this line checks both the
        // repeats and the late error.
        var report = server.Requests.Single(request => request.StartsWith("POST /reports", StringComparison.Ordinal));
        Assert.Contains("""
            "text":"dressing failed: InvalidOperationException: no \"hat\"",
            """.Trim(), report);
    }
}
