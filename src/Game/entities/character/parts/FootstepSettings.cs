namespace Torvane;

/// <summary>How one kind of movement sounds.</summary>
public partial class FootstepSettings
{
    public FootstepSoundData soundData = new();

    /// <summary>Seconds from step to step at ordinary speed.</summary>
    public float stepDelay = 0.35f;
    public float stepThreshold = 0.1f;
    public float randomVolumeMin = 0.75f;
    public float randomVolumeMax = 1;
    public float randomPitchMin = 0.75f;
    public float randomPitchMax = 1;
}
