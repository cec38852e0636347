/*
 * Plays one clip through its baked table, which is looked up again only when another skeleton
 * asks.
 */
using System.Numerics;

namespace Engine.Pictures;

public sealed class ClipNode(AnimationClip clip) : AnimationNode
{
    private BakedClip? baked;
    private Skeleton? bakedFor;

    public AnimationClip Clip { get; } = clip;

    internal override Vector3 GetMotion()
    {
        // A clip that doesn't loop stops driving the body once its end is reached.
        if (!IsPlaying || !Clip.Loops && Time >= Clip.Length)
            return Vector3.Zero;
        // Heading 0 gives +Z and 90 gives +X.
        var (sin, cos) = MathF.SinCos(Clip.heading * MathF.PI / 180);
        return new Vector3(sin, 0, cos) * (Clip.Speed * Speed);
    }

    internal override void Read(Skeleton skeleton, Span<BonePose> pose, Span<float> weights) =>
        Bake(skeleton).Read(Time, pose, weights);

    internal BakedClip Bake(Skeleton skeleton)
    {
        if (bakedFor != skeleton)
            (baked, bakedFor) = (skeleton.Bake(Clip), skeleton);
        return baked!;
    }
}
