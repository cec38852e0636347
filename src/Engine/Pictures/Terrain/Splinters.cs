using System.Numerics;

namespace Engine.Pictures;

/// <summary>What has split off a rock but lies in the rest of it up to a tip. That would be a shard in the wall, so it isn't drawn.</summary>
internal static class Splinters
{
    private const float LeastFree = 0.3f; // of what would show if it stood free
    private const float Inward = 0.35f; // from a corner to the middle of a face

    /// <summary>All faces of a rock but those.</summary>
    public static List<ButtressFaces.Face> Remove(List<ButtressFaces.Face> faces)
    {
        var stones = faces.Select(face => face.Stone).Distinct().ToList();
        var splinters = stones.Where(stone => !stone.IsOvergrown && IsSplinter(stone)).ToHashSet();
        return faces.FindAll(face => !splinters.Contains(face.Stone));

        bool IsSplinter(ButtressFaces.Stone stone)
        {
            var (all, free) = (0, 0);
            foreach (var face in stone.Faces)
            {
                var middle = face.Corners.Aggregate(Vector3.Add) / face.Corners.Count;
                foreach (var corner in face.Corners)
                {
                    var place = Vector3.Lerp(corner, middle, Inward);
                    all++;
                    free += stones.Exists(other => other != stone && other.Holds(place)) ? 0 : 1;
                }
            }
            return free < LeastFree * all;
        }
    }
}
