using Engine.Pictures;

namespace Toolkit;

/// <summary>Takes pictures of a part of the screen for a while.</summary>
public class ScreenRecorder : Component
{
    public static ScreenRecorder? Instance;

    /// <summary>Of the last recording.</summary>
    public List<Texture> Frames = [];

    public bool IsRecording;

    /// <summary>At most one picture for each that is drawn.</summary>
    public void Record(float fps, Rectangle screenRect, float duration, CALLBACK onRecordingCompleted)
    {
        IsRecording = true;
        ClearTextures();
        StartRoutine(Run(1 / fps, screenRect, duration, onRecordingCompleted));
    }

    protected override void OnCreated() => Instance = this;

    private IEnumerator<Wait> Run(float delay, Rectangle screenRect, float duration, CALLBACK onRecordingCompleted)
    {
        var frameTimer = delay;
        for (var elapsed = 0f; elapsed < duration;)
        {
            elapsed += Time.Delta;
            frameTimer += Time.Delta;
            yield return Wait.Frame; // by then this one is drawn
            if (frameTimer < delay)
                continue;
            Frames.Add(GetCaptureScreen(screenRect));
            frameTimer -= delay;
        }
        IsRecording = false;
        onRecordingCompleted();
    }

    private static Texture GetCaptureScreen(Rectangle screenRect) => MyScreenCapture.GetCaptureScreen(screenRect);

    private void ClearTextures() => Frames.Clear();
}
