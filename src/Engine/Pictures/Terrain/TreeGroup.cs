using System.Numerics;

namespace Engine.Pictures;

/// <summary>
/// Where the next tree of a wood stands, and how old it is: an old one, a few of middle age whose crowns touch its own, young ones outside, and
/// then open ground until the next group.
/// </summary>
internal sealed class TreeGroup(TerrainPlants plants, Terrain terrain)
{
    private const int Fewest = 4;
    private const int Most = 7;
    private const int Inner = 3;
    private const int Patience = 24; // for the next of a group, where a path or a wall is in the way
    private const float LeastCrown = 1; // metres from its trunk
    private const float LeastApart = 2.4f; // metres from those of other groups
    private const float Thickest = 0.46f; // ground where groups begin first
    private const float Narrowing = 1.5f; // wide clearings come first, and what is left of the wood stands where there is room

    private readonly float crown = plants.models.Average(model => (model.Mesh.HalfSize.X + model.Mesh.HalfSize.Z) / 2);
    private readonly List<(Vector2 Place, float Crown)> trees = [];
    private int missing;
    private int attempts;
    private float wideness = 1;
    private float gap;

    /// <summary>Whether the next tree is the first of its group.</summary>
    public bool IsNew { get; private set; } = true;

    /// <summary>Metres that the next tree keeps from those of other groups.</summary>
    public float Room => Math.Max((IsNew ? gap : gap / 2) * wideness, LeastApart);

    /// <summary>0 to 1, of the next tree.</summary>
    public float Age { get; private set; }

    /// <summary>The place that chance has found, or one beside another of its group.</summary>
    /// <param name="tried">How much of all attempts is over, 0 to 1.</param>
    public Vector2 Lead(Vector2 place, Vector2 chance, float tried)
    {
        wideness = Math.Max(1 - tried * Narrowing, 0);
        IsNew = missing <= 0 || attempts++ >= Patience;
        if (IsNew)
        {
            (Age, gap) = (0.8f + 0.2f * chance.X, Math.Max(CrownAt(0.5f) * 2, plants.apart) * float.Lerp(1.3f, 4, chance.Y * chance.Y));
            return place;
        }
        Age = trees.Count < Inner ? 0.4f + 0.3f * chance.Y : 0.3f * chance.Y;
        var (beside, wide) = trees[attempts % Math.Min(trees.Count, Inner)];
        var far = (wide + CrownAt(Age)) * float.Lerp(plants.closeness, plants.closeness + 0.3f, chance.Y);
        return beside + new Vector2(MathF.Cos(chance.X * MathF.Tau), MathF.Sin(chance.X * MathF.Tau)) * far;
    }

    /// <summary>Whether it may stand there. All kinds leave the same ground open, or one would fill the clearings of the other.</summary>
    public bool Suits(Vector2 place) => IsNew
        ? terrain.OpennessAt(place) < Thickest + 1 - wideness
        : trees.TrueForAll(tree => Vector2.Distance(tree.Place, place) >= (tree.Crown + CrownAt(Age)) * plants.closeness);

    public void Join(Vector2 place, float chance)
    {
        attempts = 0;
        if (IsNew)
        {
            missing = Fewest + (int)(chance * (Most - Fewest + 1));
            trees.Clear();
        }
        missing--;
        trees.Add((place, CrownAt(Age)));
    }

    private float CrownAt(float age) => Math.Max(LeastCrown, crown * float.Lerp(plants.scale.X, plants.scale.Y, age));
}
