using Brevant;

namespace Torvane;

/// <summary>Lets the studio know of crashes, if it has a service for them.</summary>
public partial class AnalyticsStartup : Component
{
    /// <summary>Once the service has answered.</summary>
    [RunTime] public ReportClient? app;

    protected override void OnStarted()
    {
        if (WebServiceSetting.Current.reportPath is { Length: > 0 } address)
            Begin(new ReportClient(address)).Forget();
    }

    protected override void OnDestroyed() => app?.ReportUncaughtExceptionsAsFatal = false;

    private async Task Begin(ReportClient client)
    {
        Log.Info("Initialising analytics");
        var status = await client.Check();
        if (status != ReportServiceStatus.Available)
        {
            Log.Error($"Analytics can't be used: {status}");
            return;
        }
        if (!this.Exists())
            return;
        app = client;
        client.ReportUncaughtExceptionsAsFatal = true;
    }
}
