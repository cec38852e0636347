using System.Collections.Concurrent;
using System.Numerics;

namespace Engine.Pictures;

/// <summary>The bones of a model at rest, parents before children.</summary>
public sealed class Skeleton
{
    private readonly Dictionary<string, int> indices = new(StringComparer.Ordinal);
    private readonly ConcurrentDictionary<AnimationClip, BakedClip> clips = [];

    internal Skeleton(IReadOnlyList<ModelBone> bones, string model)
    {
        var names = new List<string>();
        var parents = new List<int>();
        var rest = new List<Vector3>();
        void Add(string name, string parent, Vector3 at)
        {
            var above = -1;
            if (parent.Length > 0 && !indices.TryGetValue(parent, out above))
            {
                Log.Error($"{model}: bone {name} hangs on {parent}, which doesn't come before it");
                above = -1;
            }
            indices[name] = names.Count;
            names.Add(name);
            parents.Add(above);
            rest.Add(at);
        }
        foreach (var bone in bones)
        {
            Add(bone.name, bone.@in, bone.at);
            if (bone.pair)
                Add(OtherSide(bone.name), OtherSide(bone.@in), bone.at with { X = -bone.at.X });
        }
        if (names.Count == 0)
            Add("Root", "", default);
        Names = [.. names];
        Parents = [.. parents];
        Rest = [.. rest];
        Offsets = new Vector3[Count];
        Opposite = new int[Count];
        for (var i = 0; i < Count; i++)
        {
            Offsets[i] = Rest[i] - (Parents[i] < 0 ? default : Rest[Parents[i]]);
            Opposite[i] = Find(OtherSide(Names[i]));
            if (Opposite[i] < 0)
                Opposite[i] = i;
        }
        (Least, Most) = (Rest.Aggregate(Vector3.Min), Rest.Aggregate(Vector3.Max));
        HasWings = Find("WingR") >= 0; // asked for each picture
    }

    public int Count => Names.Length;

    /// <summary>Between these two lie all bones at rest.</summary>
    public Vector3 Least { get; }

    public Vector3 Most { get; }

    public string[] Names { get; }

    /// <summary>-1 for those that hang on nothing.</summary>
    public int[] Parents { get; }

    /// <summary>Of a bird, which nobody fights.</summary>
    public bool HasWings { get; }

    /// <summary>Places in the model's space.</summary>
    public Vector3[] Rest { get; }

    /// <summary>Places relative to the parent bone.</summary>
    public Vector3[] Offsets { get; }

    /// <summary>The counterpart on the other side, or the bone itself.</summary>
    public int[] Opposite { get; }

    public int Find(string name) => indices.GetValueOrDefault(name, -1);

    public bool IsWithin(int bone, int ancestor)
    {
        for (; bone >= 0; bone = Parents[bone])
        {
            if (bone == ancestor)
                return true;
        }
        return false;
    }

    /// <summary>"HandR" for "HandL" and the other way round; other names stay.</summary>
    public static string OtherSide(string name) =>
        name.EndsWith('R') ? name[..^1] + 'L' : name.EndsWith('L') ? name[..^1] + 'R' : name;

    /// <summary>From any thread.</summary>
    internal BakedClip Bake(AnimationClip clip) =>
        clips.TryGetValue(clip, out var baked) ? baked : clips.GetOrAdd(clip, new BakedClip(clip, this));
}
