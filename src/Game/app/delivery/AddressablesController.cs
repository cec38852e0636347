/*
 * Maps and downloads content through AddressableDownloader, passing on progress but no messages.
 * AddressableMapping sets the key mode and the preload groups before the mapping, which is skipped
 * if it has already succeeded; downloads ask the player first.
 */
using Torvane;

namespace VYD;

/// <summary>A start-up that only knows the group "data".</summary>
public partial class AddressablesController
{
    public string[] maping = ["data"];

    /// <summary>
    /// Made on first use.
    /// </summary>
    public static AddressablesController Instance { get => field ??= new(); private set; }

    public async Task AddressableMapping()
    {
        AddressableHelper.useDefaultKeyPath = false;
        AddressableHelper.PreloadGroups = maping;
        if (!AddressableDownloader.IsAddressableMapped)
            await AddressableDownloader.MappingAddressables(false);
    }

    public Task AddressableDownloading(CALLBACK<float, float>? onProgressUpdate, string[]? loadGroups, Action? onCompleted) =>
        AddressableDownloader.DownloadAddressables(null, onProgressUpdate, loadGroups, true, onCompleted);
}
