/*
 * Estimates bytes per second and seconds left for the bundle being downloaded, from the request's
 * progress fraction and the bundle's size. The manager's OnFrame calls MeasureSpeed; ForgetSpeed
 * puts the figures and sums back to their start, without which one file's time and progress would
 * run into the next one's average.
 */
namespace Torvane;

// The average since the file's download began, about once a second.
public partial class AssetBundleManager
{
    private float _downloadProgressFromLastOneSeconds;
    private float _sumDeltaProgress;
    private float _oneSecondsCounter;
    private float _secondsCount;

    /// <summary>Bytes; 0 until it's known.</summary>
    public double LoadingSpeedPerSeconds { get; private set; }

    /// <summary>Infinite until it's known.</summary>
    public double LoadingRemainingSeconds { get; private set; } = double.PositiveInfinity;

    private void MeasureSpeed()
    {
        if (CurrentLoadState != LoadState.LoadAssetBundles || LoadingAssetBundleFileName.Length == 0 || CurrentWebRequest is not { IsDone: false } request)
            return;
        _oneSecondsCounter += Time.Delta;
        if (_oneSecondsCounter < 1)
            return;
        // Adds the time that really passed, such as 1.02, since a frame seldom ends on the full
        // second.
        _secondsCount += _oneSecondsCounter;
        _oneSecondsCounter = 0;
        var progress = request.Progress;
        _sumDeltaProgress += progress - _downloadProgressFromLastOneSeconds;
        // Share of the file per second: half of 8,000,000 bytes after 4 seconds is 0.125, so
        // 1,000,000 bytes per second and 4 seconds left.
        var rate = _sumDeltaProgress / _secondsCount;
        LoadingSpeedPerSeconds = rate * LoadingAssetBundleFileSize;
        LoadingRemainingSeconds = (1 - progress) / rate;
        _downloadProgressFromLastOneSeconds = progress;
    }

    private void ForgetSpeed()
    {
        (LoadingSpeedPerSeconds, LoadingRemainingSeconds) = (0, double.PositiveInfinity);
        _downloadProgressFromLastOneSeconds = _sumDeltaProgress = _oneSecondsCounter = _secondsCount = 0;
    }
}
