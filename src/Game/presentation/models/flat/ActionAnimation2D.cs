using Engine.Sounds;

namespace Torvane;

public partial class ActionAnimation2D : CharacterAnimation2D
{
    /// <summary>When it takes effect, as a share of the clip.</summary>
    public float triggerDurationRate;

    /// <summary>The same for each of several hits, one after the other.</summary>
    public float[] multiHitTriggerDurationRates = [];

    /// <summary>Seconds after the clip.</summary>
    public float extraDuration;
    public Sound[] audioClips = [];

    /// <summary>Seconds from the start to the first hit, and from each to the next.</summary>
    public float[] GetTriggerDurations(float clipLength)
    {
        if (multiHitTriggerDurationRates.Length == 0)
            return [clipLength * triggerDurationRate];
        var durations = new float[multiHitTriggerDurationRates.Length];
        for (var i = 0; i < durations.Length; i++)
            durations[i] = clipLength * (multiHitTriggerDurationRates[i] - (i > 0 ? multiHitTriggerDurationRates[i - 1] : 0));
        return durations;
    }

    public float GetTotalDuration(float clipLength) => GetExtraDuration() + clipLength;

    public float GetExtraDuration() => extraDuration;

    public Sound? GetRandomAudioClip() => audioClips.Length > 0 ? audioClips[SharedRandom.Range(0, audioClips.Length)] : null;
}
