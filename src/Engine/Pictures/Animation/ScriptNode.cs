namespace Engine.Pictures;

/// <summary>Code that steers the nodes below it before each evaluation.</summary>
public abstract class AnimationBehaviour
{
    /// <summary>Builds the nodes below its own.</summary>
    public virtual void OnNodeCreated(ScriptNode node) { }

    public virtual void PrepareFrame(ScriptNode node, float seconds) { }
}

/// <summary>Passes on the pose of its inputs after its behaviour has prepared them.</summary>
public sealed class ScriptNode : MixerNode
{
    internal ScriptNode(AnimationGraph graph, AnimationBehaviour behaviour)
    {
        Graph = graph;
        Behaviour = behaviour;
        behaviour.OnNodeCreated(this);
    }

    public AnimationGraph Graph { get; }

    public AnimationBehaviour Behaviour { get; }

    internal override void Advance(float seconds)
    {
        if (IsPlaying)
            Behaviour.PrepareFrame(this, seconds);
        base.Advance(seconds);
    }
}
