/*
 * Smooths the frame time, turns it into a whole rate at intervals and writes that into a label
 * among its children.
 */
using Engine.Widgets;

namespace Toolkit;

/// <summary>Shows how many pictures a second there are.</summary>
public class DisplayFps : Component
{
    private const int frameSkip = 12;

    /// <summary>Seconds between two looks; 0 looks at each frame.</summary>
    public float refresh;

    private Label? fpsText;
    private int frameCount;
    private float timer;
    private float avgFramerate;
    private float smoothDelta;

    protected override void OnCreated() => fpsText = GetInChildren<Label>();

    protected override void OnFrame()
    {
        // Moves a fifth of the way to the newest frame time; 0 means there is no sample yet.
        smoothDelta = smoothDelta == 0 ? Time.Delta : smoothDelta + (Time.Delta - smoothDelta) * 0.2f;
        timer = timer <= 0 ? refresh : timer - smoothDelta;
        if (timer <= 0 && smoothDelta > 0)
            avgFramerate = (int)(1 / smoothDelta);
        // Counts 0 to 11 return, so the text is written on each 13th frame.
        if (frameCount++ < frameSkip)
            return;
        frameCount = 0;
        fpsText?.Text = avgFramerate.ToString();
    }
}
