using System.Numerics;

namespace Engine.Pictures;

/// <summary>A part of an animation graph that gives a pose.</summary>
public abstract class AnimationNode
{
    public bool IsValid { get; private set; } = true;

    public double Time { get; set; }

    public float Speed { get; set; } = 1;

    public bool IsPlaying { get; private set; } = true;

    public void Play() => IsPlaying = true;

    public void Pause() => IsPlaying = false;

    /// <summary>Destroys the nodes that feed it as well.</summary>
    public virtual void Destroy() => IsValid = false;

    internal virtual void Advance(float seconds)
    {
        if (IsPlaying)
            Time += seconds * Speed;
    }

    /// <summary>Metres a second that the animation itself moves the body, before it is turned.</summary>
    internal virtual Vector3 GetMotion() => Vector3.Zero;

    /// <summary>Fills in turns and moves, and for each bone how much the node has to say about it.</summary>
    internal abstract void Read(Skeleton skeleton, Span<BonePose> pose, Span<float> weights);

    internal static void Blend(ref BonePose below, in BonePose above, float share)
    {
        below.Turn = share >= 1 ? above.Turn : Quaternion.Lerp(below.Turn, above.Turn, share);
        below.Move = Vector3.Lerp(below.Move, above.Move, share);
    }
}
