/*
 * Counts frame time from each enabling and plays the sound source once when Delay seconds have
 * passed; enabling again restarts the count.
 */
using Engine.Sounds;

namespace Torvane;

public partial class AudioStartDelay : Component
{
    public SoundSource? audioSource;
    public float Delay = 1;

    private float currentTime;
    private bool isEnabled;

    protected override void OnEnabled() => (currentTime, isEnabled) = (0, false);

    protected override void OnFrame()
    {
        currentTime += Time.Delta;
        if (isEnabled || currentTime < Delay)
            return;
        isEnabled = true;
        audioSource?.Play();
    }
}
