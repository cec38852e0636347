/*
 * Fetches a text from the news address and shows the panel once it has arrived. At the start this
 * happens unless the stored date is today's, and OnShow asks for the text as well. Hiding the
 * panel after the start stores the date.
 */
using System.Globalization;
using Brevant;
using Engine.Storage;
using Engine.Web;

namespace Torvane;

/// <summary>What the studio has to tell. It opens by itself until it has been closed on that day.</summary>
public partial class UINewsFeed : UIBase
{
    private const string LastReadKey = "last_read_news";

    public string newsFeedURL = "";
    public TextWrapper? newsFeedTextUI;

    private bool hasStarted;

    private static string Today => DateTime.Now.ToString("ddMMyy", CultureInfo.InvariantCulture);

    /// <summary>
    /// No day or month is 00, so the default never equals a real date and a first run counts as
    /// unread.
    /// </summary>
    public bool IsReadToday() => Preferences.GetString(LastReadKey, "000000") == Today;

    public void SetReadToday() => Preferences.SetString(LastReadKey, Today);

    public void OpenNews()
    {
        if (newsFeedTextUI.Exists() && newsFeedURL.Length > 0)
            Fetch().Forget();
    }

    public override void OnShow() => OpenNews();

    // A panel that is made hidden was never read.
    public override void OnHide()
    {
        if (hasStarted)
            SetReadToday();
    }

    protected override void OnStarted()
    {
        hasStarted = true;
        // An address that is already set wins. This must come before OpenNews, which does nothing
        // without one.
        if (newsFeedURL.Length == 0)
            newsFeedURL = WebServiceSetting.Current.newsFeed;
        if (!IsReadToday())
            OpenNews();
    }

    private async Task Fetch()
    {
        var request = await new WebRequest("GET", newsFeedURL).Send();
        // The panel may have been destroyed while the request was under way, so its text isn't
        // touched before this test.
        if (!this.Exists())
            return;
        if (request.Result == WebResult.Success)
        {
            newsFeedTextUI!.text = request.Text;
            Show();
            return;
        }
        Log.Error($"UINewsFeed {(request.Result == WebResult.ProtocolError ? "HTTP " : "")}Error: {request.Error}");
        Hide();
    }
}
