using System.Numerics;

namespace Engine.Pictures;

/// <summary>Fences, walls and avenues: copies of one template along a way over the ground.</summary>
public sealed class PieceRow : Component
{
    [Authored] private Terrain terrain = null!;
    [Authored] private GameObject piece = null!;

    /// <summary>They stand between the others here and there.</summary>
    [Authored] private List<GameObject> others = [];

    /// <summary>Stands where the way begins and where it ends.</summary>
    [Authored] private GameObject? end;

    /// <summary>Metres that one piece takes up along its x axis.</summary>
    [Authored] private float length = 2;

    /// <summary>x and z of its corners, in the scene.</summary>
    [Authored] private List<Vector2> way = [];

    /// <summary>Pieces lean with the ground, as fences do, or stand upright.</summary>
    [Authored] private bool leans = true;

    internal Terrain Terrain => terrain;

    /// <summary>What stands where, and how wide each is made.</summary>
    internal IEnumerable<(GameObject Piece, Vector3 Place, Quaternion Turn, float Width)> Pieces =>
        Enumerable.Range(1, Math.Max(way.Count - 1, 0)).SelectMany(i => Fill(way[i - 1], way[i])).Concat(Ends);

    private IEnumerable<(GameObject Piece, Vector3 Place, Quaternion Turn, float Width)> Ends => end == null || way.Count < 2 ? [] :
    [
        (end, At(way[0]), Angles.FromEuler(0, YawOf(way[1] - way[0]), 0), 1),
        (end, At(way[^1]), Angles.FromEuler(0, YawOf(way[^1] - way[^2]), 0), 1),
    ];

    protected override void OnCreated()
    {
        foreach (var (chosen, place, turn, width) in Pieces)
            chosen.Copy(GameObject, place, turn).Transform.LocalScale = new Vector3(width, 1, 1);
    }

    // Pieces are squeezed or stretched a little, so that corners meet.
    private IEnumerable<(GameObject Piece, Vector3 Place, Quaternion Turn, float Width)> Fill(Vector2 from, Vector2 to)
    {
        var count = Math.Max(1, Numbers.RoundToInt(Vector2.Distance(from, to) / length));
        var width = Vector2.Distance(from, to) / count / length;
        for (var i = 0; i < count; i++)
        {
            var (start, end) = (At(Vector2.Lerp(from, to, (float)i / count)), At(Vector2.Lerp(from, to, (i + 1f) / count)));
            var along = end - start;
            var roll = leans ? MathF.Atan2(along.Y, new Vector2(along.X, along.Z).Length()) * 180 / MathF.PI : 0;
            yield return (Choose(start), (start + end) / 2, Angles.FromEuler(0, YawOf(to - from), roll), width);
        }
    }

    // Every second one, and never in turn, or it would be a pattern.
    private GameObject Choose(Vector3 start)
    {
        var chance = new Dice(start);
        var pick = (int)((chance.Around(1) + 1) * others.Count);
        return pick < others.Count ? others[pick] : piece;
    }

    private static float YawOf(Vector2 along) => MathF.Atan2(-along.Y, along.X) * 180 / MathF.PI;

    private Vector3 At(Vector2 place) => new(place.X, terrain.HeightAt(place.X, place.Y), place.Y);
}
