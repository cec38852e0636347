/*
 * Holds weighted inputs and mixes their poses and motions into a mean. Advance passes time down,
 * scaled by this node's speed, and Read and GetMotion then ask the inputs that Active lets
 * through. The first of them is read straight into the caller's pose; each later one goes into
 * scratch room and is blended in. Weights needn't add up to 1, since both divide by the total.
 */
using System.Numerics;

namespace Engine.Pictures;

/// <summary>Blends its inputs by their share of the total weight.</summary>
public class MixerNode : AnimationNode
{
    /// <summary>
    /// May be longer than InputCount, at least 2; only the first InputCount entries are in use.
    /// </summary>
    private AnimationNode?[] inputs;
    private float[] weights;

    public MixerNode(int inputCount = 0)
    {
        inputs = new AnimationNode?[Math.Max(2, inputCount)];
        weights = new float[inputs.Length];
        InputCount = inputCount;
    }

    public int InputCount { get; private set; }

    public void SetInputCount(int count)
    {
        // Clears the dropped entries while InputCount still covers them, or they would come back
        // when the count grows again.
        for (var i = count; i < InputCount; i++)
            Disconnect(i);
        if (count > inputs.Length)
        {
            Array.Resize(ref inputs, count);
            Array.Resize(ref weights, count);
        }
        InputCount = count;
    }

    public AnimationNode? GetInput(int index) => inputs[index];

    /// <summary>With full weight unless it is given another.</summary>
    public void Connect(int index, AnimationNode node, float weight = 1)
    {
        inputs[index] = node;
        weights[index] = weight;
    }

    /// <summary>The node lives on.</summary>
    public void Disconnect(int index)
    {
        inputs[index] = null;
        weights[index] = 0;
    }

    public float GetWeight(int index) => weights[index];

    public void SetWeight(int index, float weight) => weights[index] = weight;

    /// <summary>
    /// Takes the connected inputs along. One that should live on must be disconnected first.
    /// </summary>
    public override void Destroy()
    {
        base.Destroy();
        for (var i = 0; i < InputCount; i++)
            inputs[i]?.Destroy();
    }

    internal override void Advance(float seconds)
    {
        base.Advance(seconds);
        if (!IsPlaying)
            return;
        // Speeds multiply on the way down: under two mixers at 0.5 an input gets a quarter of the
        // time.
        for (var i = 0; i < InputCount; i++)
            inputs[i]?.Advance(seconds * Speed);
    }

    internal override Vector3 GetMotion()
    {
        var (motion, total) = (Vector3.Zero, 0f);
        for (var i = 0; i < InputCount; i++)
        {
            if (Active(i) is not { } node)
                continue;
            motion += node.GetMotion() * weights[i];
            total += weights[i];
        }
        // Motions 2 and 4 with weights 1 and 3 give 14 / 4 = 3.5, times the speed. Without a total
        // there is nothing to divide by.
        return IsPlaying && total > 0 ? motion * (Speed / total) : Vector3.Zero;
    }

    /// <summary>
    /// Null for an input that is missing, not valid or without weight, so callers needn't check
    /// these themselves.
    /// </summary>
    protected AnimationNode? Active(int index) =>
        weights[index] > 0 && inputs[index] is { IsValid: true } node ? node : null;

    internal override void Read(Skeleton skeleton, Span<BonePose> pose, Span<float> said)
    {
        var total = 0f;
        for (var i = 0; i < InputCount; i++)
        {
            if (Active(i) is not { } node)
                continue;
            if (total == 0)
            {
                node.Read(skeleton, pose, said);
                total = weights[i];
                continue;
            }
            using var scratch = PoseScratch.Rent(skeleton.Count);
            node.Read(skeleton, scratch.Pose, scratch.Weights);
            total += weights[i];
            // A running mean: weights 1, 1 and 2 blend the second in by 1/2 and the third by 2/4,
            // which leaves 1/4, 1/4 and 1/2.
            var share = weights[i] / total;
            for (var bone = 0; bone < pose.Length; bone++)
            {
                Blend(ref pose[bone], scratch.Pose[bone], share);
                said[bone] += (scratch.Weights[bone] - said[bone]) * share;
            }
        }
        // Nothing was read, and the spans may hold an older pose.
        if (total == 0)
        {
            pose.Fill(BonePose.Rest);
            said.Clear();
        }
    }
}
