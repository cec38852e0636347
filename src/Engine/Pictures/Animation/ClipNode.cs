namespace Engine.Pictures;

public sealed class ClipNode(AnimationClip clip) : AnimationNode
{
    private BakedClip? baked;
    private Skeleton? bakedFor;

    public AnimationClip Clip { get; } = clip;

    internal override void Read(Skeleton skeleton, Span<BonePose> pose, Span<float> weights) =>
        Bake(skeleton).Read(Time, pose, weights);

    internal BakedClip Bake(Skeleton skeleton)
    {
        if (bakedFor != skeleton)
            (baked, bakedFor) = (skeleton.Bake(Clip), skeleton);
        return baked!;
    }
}
