/*
 * Samples a clip for one skeleton at evenly spaced frames, so that Read only has to blend two
 * neighbouring ones. The constructor does all the work: for each frame it reads the key tracks,
 * lets legs and grasps adjust that pose, then mirrors the result. All frames share one array, in
 * which bone b of frame f lies at f * boneCount + b.
 */
using System.Numerics;

namespace Engine.Pictures;

/// <summary>A clip worked out for one skeleton, frame by frame, so that playing it is only a look-up.</summary>
internal sealed class BakedClip
{
    private const float FramesPerSecond = 60;

    private readonly BonePose[] poses;
    private readonly int frameCount;
    private readonly int boneCount;
    private readonly float length;
    private readonly bool loops;

    public BakedClip(AnimationClip clip, Skeleton skeleton)
    {
        boneCount = skeleton.Count;
        length = clip.Length;
        loops = clip.Loops;
        IsMoving = new bool[boneCount];
        // Rounding up makes the last frame fall exactly on the clip's end: 0.51 seconds give 31
        // steps and 32 frames. A clip without length still gets two frames, which Read needs for
        // its pair.
        var steps = Math.Max(1, (int)MathF.Ceiling(length * FramesPerSecond));
        frameCount = steps + 1;
        poses = new BonePose[frameCount * boneCount];
        Array.Fill(poses, BonePose.Rest);
        var tracks = KeyTracks.Make(clip, skeleton, IsMoving);
        var legs = clip.Gait is { } gait ? Leg.Find(gait, skeleton, clip.Name, IsMoving) : [];
        foreach (var grasp in clip.Grasps)
            grasp.MarkMoving(skeleton, IsMoving);
        for (var frame = 0; frame < frameCount; frame++)
        {
            var share = (float)frame / steps;
            var pose = poses.AsSpan(frame * boneCount, boneCount);
            tracks.Read(share * length, pose);
            if (legs.Length > 0)
                Leg.Place(legs, clip, skeleton, pose, share);
            foreach (var grasp in clip.Grasps)
                grasp.Place(skeleton, pose);
            if (clip.mirrored)
                Mirror(skeleton, pose);
        }
        // The poses have changed sides, so the flags must follow, or weights would name the wrong
        // side's bones.
        if (clip.mirrored)
            IsMoving = [.. skeleton.Opposite.Select(other => IsMoving[other])];
    }

    private static void Mirror(Skeleton skeleton, Span<BonePose> pose)
    {
        for (var i = 0; i < pose.Length; i++)
        {
            var other = skeleton.Opposite[i];
            // Each pair is exchanged once, at its lower index; without the test the second visit
            // would undo the first. A bone that is its own opposite is mirrored in place.
            if (other >= i)
                (pose[i], pose[other]) = (Mirrored(pose[other]), Mirrored(pose[i]));
        }

        static BonePose Mirrored(BonePose pose) => new()
        {
            Turn = new Quaternion(pose.Turn.X, -pose.Turn.Y, -pose.Turn.Z, pose.Turn.W),
            Move = pose.Move with { X = -pose.Move.X },
        };
    }

    /// <summary>For each bone whether the clip says anything about it.</summary>
    public bool[] IsMoving { get; }

    public void Read(double time, Span<BonePose> pose, Span<float> weights)
    {
        var at = 0f;
        if (length > 0)
        {
            // Floor also brings negative times into a loop: -0.25 in a clip of 1 second reads at
            // 0.75.
            time = loops ? time - Math.Floor(time / length) * length : Math.Clamp(time, 0, length);
            at = (float)(time / length) * (frameCount - 1);
        }
        // At the very end the pair stays the last two frames, with a share of 1: of 31 frames, 30
        // gives first 29.
        var first = Math.Min((int)at, frameCount - 2);
        var share = at - first;
        var before = poses.AsSpan(first * boneCount, boneCount);
        var after = poses.AsSpan((first + 1) * boneCount, boneCount);
        for (var i = 0; i < boneCount; i++)
        {
            weights[i] = IsMoving[i] ? 1 : 0;
            pose[i].Turn = Quaternion.Lerp(before[i].Turn, after[i].Turn, share);
            pose[i].Move = Vector3.Lerp(before[i].Move, after[i].Move, share);
        }
    }

    /// <summary>The first frame, from which an added clip is measured.</summary>
    public ReadOnlySpan<BonePose> Start => poses.AsSpan(0, boneCount);
}
