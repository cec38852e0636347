using Engine.Pictures;

namespace Toolkit;

internal sealed class AnimatorLayer
{
    private float fadeLeft;

    public AnimatorLayer(AnimatorState? first)
    {
        if (first is not null)
            Play(first, 0);
    }

    public ClipFader Node { get; } = new();

    public AnimatorState? State { get; private set; }

    public float Weight { get; set; } = 1;

    public float Seconds { get; private set; }

    public float Length => State?.clip?.Length ?? 0;

    public bool IsFading => fadeLeft > 0;

    public void Play(AnimatorState state, float fade)
    {
        (State, Seconds, fadeLeft) = (state, 0, fade);
        if (state.clip is not null)
            Node.Play(state.clip, fade);
    }

    public void Advance(float delta)
    {
        Seconds += delta;
        fadeLeft -= delta;
    }
}
