/*
 * Polls the bundle manager each frame and writes its state into texts, gauges and objects, of
 * which the single ones may be left unset. OnFrame chooses by CurrentLoadState: the progress
 * objects are shown only while bundles load, with ShowBundle filling in the current file and
 * ShowTotal the whole. The signal objects depend only on whether the state is Done. SizeSuffix
 * turns byte counts into readable text for speed and file size.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>How far the bundles are, read from their manager in each frame.</summary>
public partial class UIAssetBundleLoading : Component
{
    /// <summary>
    /// The index is the power of 1024, so the order matters. The largest long is just under 8 EB,
    /// index 6.
    /// </summary>
    public static readonly string[] SizeSuffixes = ["bytes", "KB", "MB", "GB", "TB", "PB", "EB", "ZB", "YB"];

    public string formatLoadingAssetBundleFileName = "Downloading.. {0}";
    public string formatLoadedAssetBundles = "{0}/{1}";
    public string formatLoadingSpeedPerSeconds = "{0} {1}/s";
    public string formatLoadingRemainingSeconds = "{0} Seconds";
    public string formatLoadingAssetBundleFileSize = "{0} {1}";

    /// <summary>The bundle that is coming.</summary>
    public GameObject? rootObject;

    public TextWrapper? uiTextProgress;
    public Image? imageGage;

    /// <summary>All bundles.</summary>
    public GameObject? totalRootObject;

    public TextWrapper? uiTextTotalProgress;
    public Image? imageGageTotal;
    public TextWrapper? textLoadingAssetBundleFileName;
    public TextWrapper? textLoadedAssetBundlesCount;
    public TextWrapper? textLoadingSpeedPerSeconds;
    public TextWrapper? textLoadingRemainingSeconds;
    public TextWrapper? textLoadingAssetBundleFileSize;

    /// <summary>Shown until all is there, and the others from then on.</summary>
    public GameObject[] loadingSignalObjects = [];

    public GameObject[] loadedSignalObjects = [];

    /// <summary>An amount of bytes in the unit that suits it; {0} is the number, {1} the unit.</summary>
    public static string SizeSuffix(string format, long value, int decimalPlaces = 1)
    {
        if (decimalPlaces < 0)
            decimalPlaces = 2;
        // The smallest long has no positive counterpart, so the largest one, a byte less, stands
        // in for it.
        if (value < 0)
            return "-" + SizeSuffix(format, value == long.MinValue ? long.MaxValue : -value, decimalPlaces);
        // Zero has no logarithm to choose a unit by, so it's answered before that step.
        if (value == 0)
            return TextFormat.Number(0d, $"F{decimalPlaces}") + " bytes";
        // For 1536 the logarithm is about 1.06, cut to unit 1; divided by 1 << 10 that gives 1.5,
        // so "1.5 KB" with the format "{0} {1}".
        var unit = (int)Math.Log(value, 1024);
        var number = value / (decimal)(1L << (unit * 10));
        // Four digits before the point move up a unit: 1,024,000 bytes are 1000 KB and become 0.98
        // MB at two places. The rounded number is tested, or 999.96 would be written as 1,000.0 at
        // one place.
        if (Math.Round(number, decimalPlaces) >= 1000)
        {
            unit++;
            number /= 1024;
        }
        return TextFormat.Format(format, TextFormat.Format($"{{0:N{decimalPlaces}}}", number), SizeSuffixes[unit]);
    }

    protected override void OnCreated() => ShowProgress(false);

    protected override void OnFrame()
    {
        // Without a manager nothing is touched, so the last view stays.
        if (AssetBundleManager.Singleton is not { } manager)
            return;
        if (manager.CurrentLoadState != AssetBundleManager.LoadState.LoadAssetBundles)
        {
            ShowProgress(false);
            Write(textLoadingAssetBundleFileName, "");
            Write(textLoadedAssetBundlesCount, "");
        }
        else if (manager.LoadingAssetBundlesCount > 0)
        {
            // While the count is still 0 neither branch runs, and the view stays as it was.
            ShowProgress(true);
            ShowBundle(manager);
            ShowTotal(manager);
        }
        var isDone = manager.CurrentLoadState == AssetBundleManager.LoadState.Done;
        loadingSignalObjects.SetActive(!isDone, otherwise: loadedSignalObjects);
    }

    private static void Write(TextWrapper? line, string text) => line?.text = text;

    private void ShowProgress(bool isShown)
    {
        rootObject?.SetActive(isShown);
        totalRootObject?.SetActive(isShown);
    }

    private void ShowBundle(AssetBundleManager manager)
    {
        // Without a request the bundle's gauge stands at 0.
        var progress = manager.CurrentWebRequest?.Progress ?? 0;
        Write(uiTextProgress, TextFormat.Number(progress * 100, "N2") + "%");
        imageGage?.Fill = progress;
        var (name, speed, left) = (manager.LoadingAssetBundleFileName, manager.LoadingSpeedPerSeconds, manager.LoadingRemainingSeconds);
        var isComing = name.Length > 0;
        Write(textLoadingAssetBundleFileName, isComing ? TextFormat.Format(formatLoadingAssetBundleFileName, name) : "");
        // A speed of 0 and an infinite time mean not measured yet; the two lines stay empty until
        // there is a real figure, about a second into a file.
        Write(textLoadingSpeedPerSeconds, isComing && speed > 0 ? SizeSuffix(formatLoadingSpeedPerSeconds, (long)speed, 2) : "");
        Write(textLoadingRemainingSeconds, isComing && double.IsFinite(left)
            ? TextFormat.Format(formatLoadingRemainingSeconds, TextFormat.Number(left, "N0")) : "");
        Write(textLoadingAssetBundleFileSize, isComing ? SizeSuffix(formatLoadingAssetBundleFileSize, manager.LoadingAssetBundleFileSize, 2) : "");
    }

    private void ShowTotal(AssetBundleManager manager)
    {
        var progress = manager.TotalLoadProgress;
        Write(uiTextTotalProgress, TextFormat.Number(progress * 100, "N2") + "%");
        imageGageTotal?.Fill = progress;
        Write(textLoadedAssetBundlesCount, TextFormat.Format(formatLoadedAssetBundles, manager.LoadedAssetBundlesCount, manager.LoadingAssetBundlesCount));
    }
}
