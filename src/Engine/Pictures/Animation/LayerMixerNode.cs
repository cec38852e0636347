/*
 * Builds a pose from the bottom input up, bone by bone. A full, unmasked first input is read
 * straight into the result; others are read into scratch room and blended over what is there, or
 * added as their difference from a start pose. GetMotion goes through the inputs in the same order
 * but leaves out added and masked ones.
 */
using System.Numerics;

namespace Engine.Pictures;

/// <summary>Lays its inputs over each other, the last on top: in part, on some bones only, or added to what is below.</summary>
public sealed class LayerMixerNode(int inputCount) : MixerNode(inputCount)
{
    private readonly BoneMask?[] masks = new BoneMask?[inputCount];
    /// <summary>
    /// Starts at 1, so a mask counts in full until a share is set.
    /// </summary>
    private readonly float[] maskShares = [.. Enumerable.Repeat(1f, inputCount)];
    private readonly bool[] isAdded = new bool[inputCount];

    public void SetMask(int index, BoneMask? mask) => masks[index] = mask;

    public float GetMaskShare(int index) => maskShares[index];

    /// <summary>With less than 1 the mask lets the other bones through in part.</summary>
    public void SetMaskShare(int index, float share) => maskShares[index] = share;

    public void SetAdditive(int index, bool additive) => isAdded[index] = additive;

    // What moves only some bones doesn't move the body.
    internal override Vector3 GetMotion()
    {
        // Each input covers what is below by its weight: 4 at weight 0.5 over 2 gives 3, and at
        // weight 1 it replaces it. A mask whose share is 0 holds nothing back, so its input counts
        // here too.
        var motion = Vector3.Zero;
        for (var i = 0; i < InputCount && IsPlaying; i++)
        {
            if (!isAdded[i] && (masks[i] is null || maskShares[i] <= 0) && Active(i) is { } node)
                motion = Vector3.Lerp(motion, node.GetMotion(), Math.Min(1, GetWeight(i)));
        }
        return motion * Speed;
    }

    internal override void Read(Skeleton skeleton, Span<BonePose> pose, Span<float> said)
    {
        var isEmpty = true;
        for (var i = 0; i < InputCount; i++)
        {
            if (Active(i) is not { } node)
                continue;
            // Only an input that would cover everything may skip the blending, and only as long as
            // nothing lies below it.
            if (isEmpty && GetWeight(i) >= 1 && !isAdded[i] && masks[i]?.For(skeleton) is null)
            {
                node.Read(skeleton, pose, said);
                isEmpty = false;
                continue;
            }
            // The pose may be rented room that still holds older values, so it must be at rest
            // before the first blend.
            if (isEmpty)
                Clear(pose, said);
            isEmpty = false;
            using var scratch = PoseScratch.Rent(skeleton.Count);
            node.Read(skeleton, scratch.Pose, scratch.Weights);
            var mask = masks[i]?.For(skeleton);
            var start = isAdded[i] ? FindStart(node, skeleton) : default;
            for (var bone = 0; bone < pose.Length; bone++)
            {
                // The mask's share fades it towards 1. A bone with mask 0 gets 0 at share 1, but
                // 0.75 at share 0.25.
                var passed = mask is null ? 1 : 1 + (mask[bone] - 1) * maskShares[i];
                var share = Math.Min(1, GetWeight(i)) * scratch.Weights[bone] * passed;
                if (share <= 0)
                    continue;
                // The strongest layer decides how much is said about a bone; layers don't add up
                // past 1.
                said[bone] = Math.Max(said[bone], share);
                if (!isAdded[i])
                {
                    var parent = skeleton.Parents[bone];
                    // Only at the mask's border, where a bone follows this layer more than its
                    // parent does. It needs parents to come before their children, so that
                    // pose[parent] already has this layer in it.
                    if (mask is not null && parent >= 0 && mask[parent] < mask[bone] && scratch.Weights[parent] > 0)
                        KeepHeading(ref scratch.Pose[bone], scratch.Pose[parent], pose[parent]);
                    Blend(ref pose[bone], scratch.Pose[bone], share);
                    continue;
                }
                // Only the change since the start is added: at share 0.5 a move that has gone from
                // 0.1 to 0.3 adds 0.1.
                var from = start.IsEmpty ? BonePose.Rest : start[bone];
                var turn = Quaternion.Conjugate(from.Turn) * scratch.Pose[bone].Turn;
                pose[bone].Turn *= Quaternion.Lerp(Quaternion.Identity, turn, share);
                pose[bone].Move += (scratch.Pose[bone].Move - from.Move) * share;
            }
        }
        if (isEmpty)
            Clear(pose, said);
    }

    // A blow that turns with the hips goes where it should although the hips are busy running.
    private static void KeepHeading(ref BonePose pose, in BonePose meantParent, in BonePose parent) =>
        pose.Turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, Heading(meantParent.Turn) - Heading(parent.Turn)) * pose.Turn;

    /// <summary>
    /// The part of a turn that goes around Y: for a quarter turn Y equals W, which gives half of
    /// pi. The quotient is the same for a quaternion and its negative, which mean the same turn.
    /// </summary>
    private static float Heading(Quaternion turn) => 2 * MathF.Atan(turn.Y / turn.W);

    private static void Clear(Span<BonePose> pose, Span<float> said)
    {
        pose.Fill(BonePose.Rest);
        said.Clear();
    }

    /// <summary>
    /// Follows the last input of each mixer, whatever its weight, down to a clip. An empty span,
    /// where an input is missing, makes the caller measure from rest. What ends the chain must be a
    /// ClipNode, or the cast throws.
    /// </summary>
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
