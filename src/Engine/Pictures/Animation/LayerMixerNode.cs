using System.Numerics;

namespace Engine.Pictures;

/// <summary>Lays its inputs over each other, the last on top: in part, on some bones only, or added to what is below.</summary>
public sealed class LayerMixerNode(int inputCount) : MixerNode(inputCount)
{
    private readonly BoneMask?[] masks = new BoneMask?[inputCount];
    private readonly bool[] isAdded = new bool[inputCount];

    public void SetMask(int index, BoneMask? mask) => masks[index] = mask;

    public void SetAdditive(int index, bool additive) => isAdded[index] = additive;

    internal override void Read(Skeleton skeleton, Span<BonePose> pose, Span<float> said)
    {
        pose.Fill(BonePose.Rest);
        said.Clear();
        for (var i = 0; i < InputCount; i++)
        {
            if (Active(i) is not { } node)
                continue;
            using var scratch = PoseScratch.Rent(skeleton.Count);
            node.Read(skeleton, scratch.Pose, scratch.Weights);
            var mask = masks[i]?.For(skeleton);
            var start = isAdded[i] ? FindStart(node, skeleton) : default;
            for (var bone = 0; bone < pose.Length; bone++)
            {
                var share = Math.Min(1, GetWeight(i)) * scratch.Weights[bone] * (mask?[bone] ?? 1);
                if (share <= 0)
                    continue;
                said[bone] = Math.Max(said[bone], share);
                if (!isAdded[i])
                {
                    Blend(ref pose[bone], scratch.Pose[bone], share);
                    continue;
                }
                var from = start.IsEmpty ? BonePose.Rest : start[bone];
                var turn = Quaternion.Conjugate(from.Turn) * scratch.Pose[bone].Turn;
                pose[bone].Turn *= Quaternion.Lerp(Quaternion.Identity, turn, share);
                pose[bone].Move += (scratch.Pose[bone].Move - from.Move) * share;
            }
        }
    }

    private static ReadOnlySpan<BonePose> FindStart(AnimationNode node, Skeleton skeleton)
    {
        while (node is MixerNode mixer)
        {
            if (mixer.InputCount == 0 || mixer.GetInput(mixer.InputCount - 1) is not { } next)
                return default;
            node = next;
        }
        return ((ClipNode)node).Bake(skeleton).Start;
    }
}
