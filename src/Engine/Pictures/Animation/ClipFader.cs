/*
 * Fades between clips with at most two mixer inputs: 0 is the older, 1 the newer. Play adds the
 * newer, Advance shifts the weight to it, and DropFirst makes it the only one again.
 */
namespace Engine.Pictures;

/// <summary>Plays one clip, and for a while also the one before, which fades.</summary>
public sealed class ClipFader : MixerNode
{
    private float fade;

    public AnimationClip? Clip { get; private set; }

    public bool IsFading => InputCount == 2;

    public void Play(AnimationClip next, float fadeSeconds, float startSeconds = 0)
    {
        Clip = next;
        // Makes room first, so that a third clip never joins; the older one goes at once, whatever
        // its weight.
        if (IsFading)
            DropFirst();
        SetInputCount(InputCount + 1);
        Connect(InputCount - 1, new ClipNode(next) { Time = startSeconds }, InputCount == 1 ? 1 : 0);
        fade = fadeSeconds;
    }

    /// <summary>The clip begins again.</summary>
    public void Restart()
    {
        if (InputCount > 0)
            GetInput(InputCount - 1)!.Time = 0;
    }

    internal override void Advance(float seconds)
    {
        if (IsFading)
        {
            // With a fade of 0.2 seconds, a step of 0.05 adds 0.25. A fade of 0 completes here
            // without dividing.
            var weight = fade <= 0 ? 1 : Math.Min(1, GetWeight(1) + seconds / fade);
            SetWeight(1, weight);
            SetWeight(0, 1 - weight);
            if (weight >= 1)
                DropFirst();
        }
        base.Advance(seconds);
    }

    private void DropFirst()
    {
        // Must be fetched before the count shrinks to one, which cuts off input 1.
        var kept = GetInput(1)!;
        GetInput(0)?.Destroy();
        SetInputCount(1);
        Connect(0, kept);
    }
}
