/*
 * Lends buffers from a shared stack that grows only when nesting gets deeper than before; Dispose
 * steps back one level, so the last rented must be given back first.
 */
namespace Engine.Pictures;

/// <summary>Room for poses while nodes are read; each level of nesting has its own.</summary>
internal readonly ref struct PoseScratch
{
    private static readonly List<(BonePose[] Pose, float[] Weights)> levels = [];
    private static int depth;

    private PoseScratch(Span<BonePose> pose, Span<float> weights)
    {
        Pose = pose;
        Weights = weights;
    }

    public Span<BonePose> Pose { get; }

    public Span<float> Weights { get; }

    public static PoseScratch Rent(int bones)
    {
        if (depth == levels.Count)
            levels.Add((new BonePose[256], new float[256]));
        // Not cleared: the reader must fill them. More than 256 bones throw here.
        var (pose, weights) = levels[depth++];
        return new PoseScratch(pose.AsSpan(0, bones), weights.AsSpan(0, bones));
    }

    public void Dispose() => depth--;
}
