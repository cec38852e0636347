/*
 * Updates the content's catalogs and fetches groups of it, reporting through callbacks.
 * MappingAddressables sets the server, updates the catalogs, maps the preload locations and only
 * then sets IsAddressableMapped. DownloadAddressables adds up what is missing, asks the player if
 * that's wanted, and has DownloadPath fetch one group after another. Failed groups are logged and
 * told, not thrown, and onComplete runs after them too, so it doesn't prove that everything has
 * come.
 */
using Brevant;
using Engine.Widgets;

namespace Torvane;

/// <summary>Brings the content up to date, and parts of it here before they are needed.</summary>
public static partial class AddressableDownloader
{
    private const float Megabyte = 1048576;

    /// <summary>
    /// These two go first in onDownloadMessage and tell the receiver whether the text is a failure
    /// or the state of the download.
    /// </summary>
    private const int Problem = 0;
    private const int Progress = 1;

    /// <summary>The catalogs are up to date; everything can be found by its path.</summary>
    public static bool IsAddressableMapped { get; internal set; }

    /// <summary>Once, at the start.</summary>
    public static async Task MappingAddressables(bool isCleanCache)
    {
        Assets.ContentServer = WebServiceSetting.Current.contentServer;
        var updates = Assets.FindUpdates();
        await updates;
        // Success is tested before Result is read, and an empty list skips the update. On failure
        // IsAddressableMapped isn't set, so a caller that checks it can map again.
        if (!updates.Succeeded || updates.Result!.Length > 0 && !await Update(updates.Result))
        {
            Log.Error("the content's catalogs couldn't be updated");
            return;
        }
        if (isCleanCache)
            Assets.ClearDownloads(AddressableHelper.PreloadGroups ?? []);
        await AddressableHelper.MappingPreloadLocation();
        IsAddressableMapped = true;
    }

    // What is mapped for other content is forgotten, but the way to map it stays.
    private static async Task<bool> Update(string[] catalogs)
    {
        var (groups, isShort) = (AddressableHelper.PreloadGroups, AddressableHelper.useDefaultKeyPath);
        var update = Assets.Update(catalogs);
        await update;
        (AddressableHelper.PreloadGroups, AddressableHelper.useDefaultKeyPath) = (groups, isShort);
        return update.Succeeded;
    }

    /// <summary>Returns when the download has begun, the player has been asked, or nothing is missing.</summary>
    public static async Task DownloadAddressables(
        CALLBACK<int, string>? onDownloadMessage,
        CALLBACK<float, float>? onProgressUpdate,
        string[]? loadGroups,
        bool isShowDownloadPopup,
        Action? onComplete
    )
    {
        // Nothing asked for counts as done: onComplete runs before this returns.
        if (loadGroups is null || loadGroups.Length == 0)
        {
            onComplete?.Invoke();
            return;
        }
        var missing = new List<(string Group, long Size)>();
        // One set goes through all the queries, so a later group can leave out what an earlier one
        // has counted.
        var counted = new HashSet<string>();
        foreach (var group in loadGroups)
        {
            var size = Assets.FindDownloadSize(group, counted);
            await size;
            // A group whose size can't be found is told but not put on the list, so no download is
            // tried for it; the others go on.
            if (!size.Succeeded)
                Tell(onDownloadMessage, $"Failed to get download size for group: {group}");
            else if (size.Result > 0)
                missing.Add((group, size.Result!.Value));
        }
        var total = missing.Sum(entry => entry.Size);
        // Without a canvas there is nowhere to ask, and the download begins at once. With nothing
        // missing Begin runs as well: the loop has no entries, and DownloadPath goes straight to
        // the final progress and onComplete.
        if (total > 0 && isShowDownloadPopup && Scenes.FindFirst<Canvas>() is { } canvas)
            Ask(canvas, total, Begin);
        else
            Begin();

        // Whoever waits looks for himself what has come.
        void Begin() => DownloadPath(missing, total, onDownloadMessage, onProgressUpdate, onComplete).Forget(onComplete);
    }

    public static async Task DownloadPath(
        List<(string Group, long Size)> missing,
        long total,
        CALLBACK<int, string>? onDownloadMessage,
        CALLBACK<float, float>? onProgressUpdate,
        Action? onComplete
    )
    {
        var downloaded = 0L;
        foreach (var (group, size) in missing)
        {
            var megabytes = size / Megabyte;
            var all = TextFormat.Number(megabytes, "N2");
            var download = Assets.Download(group);
            if (onDownloadMessage is not null)
            {
                onDownloadMessage(Progress, $"download {group} size 0 / {all}Mb");
                await Wait.Frame;
            }
            while (!download.IsDone)
            {
                if (onProgressUpdate is not null)
                {
                    var part = download.Progress;
                    onDownloadMessage?.Invoke(Progress, $"download {group} size {TextFormat.Number(part * megabytes, "N2")} / {all}Mb");
                    // Weighted by size: with groups of 30 and 70 bytes, the first done and the
                    // second at 0.5, it's (30 + 35) / 100 = 0.65. The sum is made in double,
                    // because a float can't hold large byte counts exactly.
                    onProgressUpdate(part, (float)((downloaded + part * (double)size) / total));
                }
                await Wait.Frame;
            }
            if (download.Succeeded)
            {
                downloaded += size;
                continue;
            }
            // The loop goes on with the next group. The frame's wait gives the message time on
            // screen before another replaces it.
            Tell(onDownloadMessage, $"Failed to download dependencies for group: {group}");
            if (onDownloadMessage is not null)
                await Wait.Frame;
        }
        // Reached after failures too, so 1 and 1 mean that the work has ended. The empty text
        // takes the last message away.
        onProgressUpdate?.Invoke(1, 1);
        onDownloadMessage?.Invoke(Progress, "");
        await Wait.Frame;
        onComplete?.Invoke();
    }

    private static void Ask(Canvas canvas, long total, Action begin)
    {
        var size = TextFormat.Number(total / Megabyte, "F2") + " MB";
        // Without the popup this throws out of DownloadAddressables, and neither the download nor
        // onComplete runs.
        var popup = ResourceController.Instantiate<DownloadPathPopup>("UI/DownloadPathPopup", canvas.GameObject)
            ?? throw new InvalidOperationException("there is no popup to ask before a download");
        popup.Initialized();
        popup.SetSizeText(size);
        popup.SetPathNote(TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_DOWNLOAD_NOTE"), size).ReplaceLineEndings("\r\n"));
        // The download begins with the click, when DownloadAddressables has already returned;
        // awaiting that task doesn't wait for the files.
        popup.SetCallbackOnClickConfirm(() =>
        {
            begin();
            popup.Close();
        });
    }

    private static void Tell(CALLBACK<int, string>? onDownloadMessage, string problem)
    {
        Log.Error(problem);
        onDownloadMessage?.Invoke(Problem, problem);
    }
}
