using Engine.Sounds;

namespace Torvane;

/// <summary>A sound that is a little louder or softer each time.</summary>
public partial class AudioClipWithVolumeSettings
{
    public Sound? audioClip;
    public float minRandomVolume = 1;
    public float maxRandomVolume = 1;

    public float GetRandomedVolume() => SharedRandom.Range(minRandomVolume, maxRandomVolume);
}
