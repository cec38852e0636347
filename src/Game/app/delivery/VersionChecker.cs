using Brevant;
using Engine.Web;

namespace Torvane;

/// <summary>Whether the service still accepts this version of the program.</summary>
public partial class VersionChecker
{
    private const int RetryAfter = 10_000;

    /// <summary>The file with the lowest accepted version; without an address every version is.</summary>
    public static string VersionUrl =>
        WebServiceSetting.Current.patchServer is { Length: > 0 } server ? WebRequest.Join(server, "brevant_min_version.txt") : "";

    /// <summary>Asks until there is an answer. False has offered the new version already.</summary>
    public static async Task<bool> CheckVersionAsync()
    {
        if (VersionUrl.Length == 0)
            return true;
        while (true)
        {
            var request = await WebRequest.Get(VersionUrl);
            if (request.Result == WebResult.Success && Version.TryParse(request.Text.Trim(), out var lowest))
            {
                InitializePanel.Instance?.OnDownloadMessage(0, ""); // an earlier complaint
                var own = Version.Parse(AppVersion.Text);
                // As an error, so that it stands in every log that players send.
                Log.Error($"client version: {own}, server version: {lowest}");
                if (own >= lowest)
                    return true;
                InitializePanel.Instance?.ShowDownloadGame();
                return false;
            }
            var problem = request.Result == WebResult.Success ? "the file holds no version" : request.Error;
            Log.Error($"Error checking version: {problem}");
            InitializePanel.Instance?.OnDownloadMessage(0, TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_PATCH_SERVER_SILENT"), problem));
            await Wait.Milliseconds(RetryAfter);
        }
    }
}
