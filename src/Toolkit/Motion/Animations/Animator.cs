using Engine.Pictures;

namespace Toolkit;

/// <summary>Plays states on the model of its object, one on each layer: by their names, or by whole numbers that mean one.</summary>
[HookOrder(Frame = 50)]
public sealed class Animator : Component
{
    /// <summary>Each layer begins with its first one.</summary>
    public List<AnimatorState> states = [];

    /// <summary>The bones that each layer moves; those without a mask move all.</summary>
    public List<BoneMask> masks = [];

    private readonly Dictionary<int, int> integers = [];
    private AnimatorLayer[] layers = [];
    private LayerMixerNode? mixer;
    private AnimationGraph? graph;

    public int GetInteger(int name) => integers.GetValueOrDefault(name);

    /// <summary>The name is its <see cref="TextHash"/>.</summary>
    public void SetInteger(int name, int value)
    {
        integers[name] = value;
        foreach (var state in states)
        {
            if (state.value == value && TextHash.Of(state.parameter) == name && Layer(state.layer).State != state)
                Layer(state.layer).Play(state, state.fade);
        }
    }

    public void Play(string stateName, int layer) => CrossFade(stateName, layer, 0);

    public void CrossFade(string stateName, int layer, float seconds)
    {
        if (states.Find(state => state.name == stateName && state.layer == layer) is { } found)
            Layer(layer).Play(found, seconds);
        else
            Log.Error($"{Name} has no state '{stateName}' on layer {layer}");
    }

    public float GetLayerWeight(int layer) => Layer(layer).Weight;

    public void SetLayerWeight(int layer, float weight)
    {
        Layer(layer).Weight = weight;
        mixer?.SetWeight(layer, weight);
    }

    public bool IsInTransition(int layer) => Layer(layer).IsFading;

    public AnimatorState? GetState(int layer) => Layer(layer).State;

    /// <summary>Seconds that one round of its present state takes.</summary>
    public float GetLength(int layer) => Layer(layer).Length;

    /// <summary>Rounds of its present state; the first ends at 1.</summary>
    public float GetNormalizedTime(int layer) => Layer(layer).Length > 0 ? Layer(layer).Seconds / Layer(layer).Length : 1;

    /// <summary>Until another state has begun and run once, or there is no animator any more.</summary>
    public async Task WaitUntilAnimationFinish(int layer)
    {
        var before = GetState(layer);
        await Wait.Until(() => GetState(layer) != before || IsDestroyed);
        var duration = MathF.Round(GetLength(layer), 2);
        for (var timer = 0f; timer < duration && !IsDestroyed;)
        {
            timer += Time.Delta;
            await Wait.Frame;
        }
    }

    protected override void OnStarted()
    {
        Layer(0);
        if (GetInChildren<ModelView>() is not { } view)
            return;
        mixer = new LayerMixerNode(Math.Max(1, layers.Length));
        for (var i = 0; i < layers.Length; i++)
        {
            mixer.Connect(i, layers[i].Node, layers[i].Weight);
            mixer.SetMask(i, masks.ElementAtOrDefault(i));
        }
        graph = new AnimationGraph(view) { Output = mixer };
        graph.Play();
    }

    protected override void OnFrame()
    {
        foreach (var layer in layers)
            layer.Advance(Time.Delta);
        graph?.Evaluate(Time.Delta);
    }

    protected override void OnDestroyed() => graph?.Destroy();

    // Whoever wakes up earlier may ask for it already.
    private AnimatorLayer Layer(int index)
    {
        if (layers.Length == 0)
        {
            layers = new AnimatorLayer[Math.Max(1, states.Count == 0 ? 0 : states.Max(state => state.layer) + 1)];
            for (var i = 0; i < layers.Length; i++)
                layers[i] = new AnimatorLayer(states.Find(state => state.layer == i));
        }
        return layers[index];
    }
}
