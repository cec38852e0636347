/*
 * Turns the keys of a clip into curves for one skeleton and samples them into poses. Make gathers
 * turns and moves by bone, adds the mirrored half where the clip has one, and marks in isMoving
 * what it found. Read then overwrites the turn and move of those bones and leaves the others as
 * the caller had them.
 */
using System.Numerics;

namespace Engine.Pictures;

/// <summary>The keys of a clip, bone by bone.</summary>
internal sealed class KeyTracks
{
    private readonly List<(int Bone, Curve Turn, Curve Move)> tracks = [];

    public static KeyTracks Make(AnimationClip clip, Skeleton skeleton, bool[] isMoving)
    {
        var made = new KeyTracks();
        var turns = new Dictionary<int, List<(float, Vector3)>>();
        var moves = new Dictionary<int, List<(float, Vector3)>>();
        // Fits moves to the skeleton's size: a clip made at height 1 halves them where bone 0
        // rests at 0.5.
        var size = clip.Height > 0 ? skeleton.Rest[0].Y / clip.Height : 1;
        var half = clip.Halves ? clip.Length / 2 : 0;
        foreach (var key in clip.Keys)
        {
            foreach (var part in key.pose)
            {
                var bone = skeleton.Find(part.Bone);
                if (bone < 0)
                    continue; // wings in a clip that birds and beasts share
                Add(turns, bone, key.at, part.Turn);
                if (part.Move is { } move)
                    Add(moves, bone, key.at, move * size);
                if (!clip.Halves)
                    continue;
                // The other side does the same half a clip later, mirrored across X. In a clip of
                // 1 second a key at 0.2 comes again at 0.7 on the opposite bone.
                Add(turns, skeleton.Opposite[bone], key.at + half, part.Turn * new Vector3(1, -1, -1));
                if (part.Move is { } other)
                    Add(moves, skeleton.Opposite[bone], key.at + half, other * new Vector3(-size, size, size));
            }
        }
        // A move is only ever added after a turn for the same bone, so going through the turns
        // misses no moves.
        foreach (var (bone, keys) in turns)
        {
            isMoving[bone] = true;
            var period = clip.Loops ? clip.Length : 0;
            var move = moves.TryGetValue(bone, out var known) ? new Curve(known, period) : new Curve([], 0);
            made.tracks.Add((bone, new Curve(keys, period), move));
        }
        return made;

        static void Add(Dictionary<int, List<(float, Vector3)>> lists, int bone, float at, Vector3 value)
        {
            if (!lists.TryGetValue(bone, out var list))
                lists[bone] = list = [];
            list.Add((at, value));
        }
    }

    public void Read(float time, Span<BonePose> pose)
    {
        foreach (var (bone, turn, move) in tracks)
        {
            pose[bone].Turn = Angles.FromEuler(turn.Read(time));
            pose[bone].Move = move.Read(time);
        }
    }
}
