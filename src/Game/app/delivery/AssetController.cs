namespace Torvane;

/// <summary>Fetches what all maps need while the player is in the start menu.</summary>
public static partial class AssetController
{
    public static bool IsRawMapAssetsLoaded { get; set; }

    public static async Task DownloadRawMapAssets()
    {
        if (IsRawMapAssetsLoaded)
            return;
        await AddressableDownloader.DownloadAddressables(OnDownloadMessage, OnProgressUpdate, ["RawMapAssets"], false, null);
        IsRawMapAssetsLoaded = true;
        Log.Info("DownloadRawMapAssets done.");
    }

    // Nobody watches it.
    public static void OnDownloadMessage(int messageType, string message) { }

    public static void OnProgressUpdate(float currentProgress, float totalProgress) { }
}
