using System.Numerics;

namespace Engine.Pictures;

/// <summary>Plays clips one after the other with soft changes: animals at rest, flags, whatever has no rules of its own.</summary>
[HookOrder(Frame = 50)]
public sealed class ClipPlayer : Component, IWorksAhead
{
    [Authored] private AnimationClip? clip;

    /// <summary>Begins somewhere in the clip, each place elsewhere, so that a crowd doesn't move as one.</summary>
    [Authored] private bool startsAnywhere;

    private AnimationGraph? graph;
    private ClipFader? fader;
    private bool hasPose;

    /// <summary>Relative to the clip's own speed.</summary>
    public float Speed { get; set; } = 1;

    public AnimationClip? Clip => clip;

    public void Play(AnimationClip next, float fadeSeconds = 0.15f, float startSeconds = 0)
    {
        if (next == clip && fader is not null)
            return;
        clip = next;
        fader?.Play(next, fadeSeconds, startSeconds);
    }

    /// <summary>Plays its clip from the beginning.</summary>
    public void Restart() => fader?.Restart();

    void IWorksAhead.WorkAhead(IProgress<float> share)
    {
        if (clip is not null && Get<ModelView>()?.Model is { } model)
            model.Skeleton.Bake(clip);
    }

    protected override void OnStarted()
    {
        if (Get<ModelView>() is not { } view)
            return;
        fader = new ClipFader();
        graph = new AnimationGraph(view) { Output = fader };
        graph.Play();
        if (clip is not null)
            fader.Play(clip, 0, startsAnywhere ? clip.Length * ShareOf(Transform.Position) : 0);
    }

    protected override void OnFrame()
    {
        if (fader is null)
            return;
        fader.Speed = Speed;
        if (graph!.Target.IsSeen || !hasPose)
            graph.Evaluate(Time.Delta);
        else
            graph.Advance(Time.Delta);
        hasPose = true;
    }

    private static float ShareOf(Vector3 place)
    {
        var share = place.X * 0.37f + place.Z * 0.61f;
        return share - MathF.Floor(share);
    }

    protected override void OnDestroyed() => graph?.Destroy();
}
