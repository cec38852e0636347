/*
 * Fetches a notice at the start and shows the panel only when the text has arrived; a failure is
 * just logged. Unlike the news it stores no date, so each start asks again.
 */
using Brevant;
using Engine.Web;

namespace Torvane;

/// <summary>What players should know now, at each start.</summary>
public partial class UINoticeFeed : UIBase
{
    public string feedURL = "";
    public TextWrapper? feedTextUI;

    public void OpenNotice()
    {
        if (feedTextUI.Exists() && feedURL.Length > 0)
            Fetch().Forget();
    }

    protected override void OnStarted()
    {
        // The setting only fills an empty address, and it must do so before OpenNotice tests it.
        if (feedURL.Length == 0)
            feedURL = WebServiceSetting.Current.noticeFeed;
        OpenNotice();
    }

    private async Task Fetch()
    {
        var request = await new WebRequest("GET", feedURL).Send();
        if (!this.Exists())
            return;
        if (request.Result == WebResult.Success)
        {
            feedTextUI!.text = request.Text;
            Show();
        }
        else
            Log.Info($"UINewsFeed {(request.Result == WebResult.ProtocolError ? "HTTP " : "")}Error: {request.Error}");
    }
}
