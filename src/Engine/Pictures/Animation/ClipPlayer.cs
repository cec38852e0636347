namespace Engine.Pictures;

/// <summary>Plays clips one after the other with soft changes: animals at rest, flags, whatever has no rules of its own.</summary>
[HookOrder(Frame = 50)]
public sealed class ClipPlayer : Component
{
    [Authored] private AnimationClip? clip;

    private AnimationGraph? graph;
    private MixerNode? mixer;
    private float fade;

    /// <summary>Relative to the clip's own speed.</summary>
    public float Speed { get; set; } = 1;

    public AnimationClip? Clip => clip;

    public void Play(AnimationClip next, float fadeSeconds = 0.15f)
    {
        if (next == clip && mixer is not null)
            return;
        clip = next;
        if (mixer is null)
            return;
        if (mixer.InputCount == 2)
            DropFirst();
        mixer.SetInputCount(mixer.InputCount + 1);
        mixer.Connect(mixer.InputCount - 1, new ClipNode(next), mixer.InputCount == 1 ? 1 : 0);
        fade = fadeSeconds;
    }

    /// <summary>Plays its clip from the beginning.</summary>
    public void Restart()
    {
        if (mixer is { InputCount: > 0 })
            mixer.GetInput(mixer.InputCount - 1)!.Time = 0;
    }

    protected override void OnStarted()
    {
        if (Get<ModelView>() is not { } view)
            return;
        mixer = new MixerNode();
        graph = new AnimationGraph(view) { Output = mixer };
        graph.Play();
        if (clip is not { } first)
            return;
        clip = null;
        Play(first);
    }

    protected override void OnFrame()
    {
        if (mixer is null)
            return;
        mixer.Speed = Speed;
        if (mixer.InputCount == 2)
        {
            var weight = fade <= 0 ? 1 : Math.Min(1, mixer.GetWeight(1) + Time.Delta / fade);
            mixer.SetWeight(1, weight);
            mixer.SetWeight(0, 1 - weight);
            if (weight >= 1)
                DropFirst();
        }
        graph!.Evaluate(Time.Delta);
    }

    protected override void OnDestroyed() => graph?.Destroy();

    private void DropFirst()
    {
        var kept = mixer!.GetInput(1)!;
        mixer.GetInput(0)?.Destroy();
        mixer.SetInputCount(1);
        mixer.Connect(0, kept);
    }
}
