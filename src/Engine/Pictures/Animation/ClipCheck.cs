/*
 * Reports a clip without length, triggers outside it and keys out of order, one message for each
 * finding, and passes over other assets.
 */
namespace Engine.Pictures;

/// <summary>Times lie within their clip, or a server would wait for blows that never land.</summary>
internal sealed class ClipCheck : IContentCheck
{
    public IEnumerable<string> Check(EngineObject asset)
    {
        if (asset is not AnimationClip clip)
            yield break;
        if (clip.Length <= 0)
            yield return "the clip has no length";
        foreach (var trigger in clip.Triggers)
        {
            if (trigger < 0 || trigger > clip.Length)
                yield return $"the trigger at {trigger} lies outside the clip";
        }
        // Starts below zero so that a first key at 0 passes. Times must rise strictly: of 0, 0.5,
        // 0.5 the last is reported.
        var last = -1f;
        foreach (var key in clip.keys)
        {
            if (key.at <= last || key.at > clip.Length)
                yield return $"the key at {key.at} is out of order or behind the end";
            last = key.at;
        }
    }
}
