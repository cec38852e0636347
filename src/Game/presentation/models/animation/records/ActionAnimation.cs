using Engine.Sounds;

namespace Torvane;

/// <summary>An attack, a reload or a skill, with the moments at which it takes effect. Needs no window.</summary>
public partial struct ActionAnimation
{
    public ActionState state;

    /// <summary>Shares of the duration, in order. Without any the clip's own triggers count.</summary>
    public float[]? triggerDurationRates;
    public AnimationDurationType durationType;
    public float fixedDuration;

    /// <summary>Seconds after the end until the next action may begin.</summary>
    public float extendDuration;

    /// <summary>One of them is heard.</summary>
    public Sound[]? audioClips;

    public readonly float GetClipLength() => durationType switch
    {
        AnimationDurationType.ByClipLength => state.clip?.Length ?? 0,
        AnimationDurationType.ByFixedDuration => fixedDuration,
        _ => 0,
    };

    /// <summary>The waits before each trigger, from the start or from the one before.</summary>
    public readonly float[] GetTriggerDurations()
    {
        var length = GetClipLength();
        var rates = triggerDurationRates is { Length: > 0 } ? triggerDurationRates : null;
        var triggers = state.clip?.Triggers;
        var count = rates?.Length ?? triggers?.Count ?? 0;
        if (count == 0)
            return [length * 0.5f];
        var waits = new float[count];
        var last = 0f;
        for (var i = 0; i < count; i++)
        {
            var rate = rates?[i] ?? triggers![i] / state.clip!.Length;
            waits[i] = length * (rate - last);
            last = rate;
        }
        return waits;
    }

    public readonly float GetTotalDuration() => GetClipLength() + extendDuration;

    public readonly float GetExtendDuration() => extendDuration;

    public readonly float GetAnimSpeedRate() => state.animSpeedRate > 0 ? state.animSpeedRate : 1;

    public readonly Sound? GetRandomAudioClip() =>
        audioClips is { Length: > 0 } ? audioClips[SharedRandom.Range(0, audioClips.Length)] : null;
}
