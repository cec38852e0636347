using System.Runtime.CompilerServices;

namespace Engine.Pictures;

/// <summary>Names the bones that a layer may move. Without any it lets every bone through.</summary>
public sealed class BoneMask : Definition
{
    /// <summary>Each with all bones that hang on it; a minus before the name takes them out again.</summary>
    public List<string> bones = [];

    private readonly ConditionalWeakTable<Skeleton, float[]> weights = [];

    internal float[]? For(Skeleton skeleton)
    {
        if (bones.Count == 0)
            return null;
        if (weights.TryGetValue(skeleton, out var found))
            return found;
        found = new float[skeleton.Count];
        foreach (var entry in bones)
        {
            var takesOut = entry.StartsWith('-');
            var top = skeleton.Find(takesOut ? entry[1..] : entry);
            for (var i = 0; top >= 0 && i < found.Length; i++)
            {
                if (skeleton.IsWithin(i, top))
                    found[i] = takesOut ? 0 : 1;
            }
        }
        weights.Add(skeleton, found);
        return found;
    }
}
