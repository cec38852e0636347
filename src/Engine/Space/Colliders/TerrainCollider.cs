/*
 * Makes a terrain solid in two ways: as a tree of triangles for its ground and the steep faces of
 * its rocks, and as a second tree, handed over as the leaf's outline, that closes those rocks.
 * Both are made once per terrain and shared through weak tables. Trunks and scattered rocks become
 * child objects with colliders of their own, planted when the collider is first switched on or
 * gets another terrain while running.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using Engine.Pictures;

namespace Engine.Space;

/// <summary>The ground of a terrain. The trunks and rocks on it get colliders of their own, below this object.</summary>
public sealed class TerrainCollider : TriangleCollider, IWorksAhead
{
    private const float UprightFace = 0.6f;

    /// <summary>
    /// Keyed by the terrain itself, so Rebuild gets the same tree back as long as the terrain is
    /// the same object. The entries don't keep a terrain alive.
    /// </summary>
    private static readonly ConditionalWeakTable<Terrain, TriangleTree> known = [];
    private static readonly ConditionalWeakTable<Terrain, Task<TriangleTree>> closedRocks = [];

    [Authored] private Terrain? terrain;

    /// <summary>That of trunks and rocks; 0 for the ground's own.</summary>
    [Authored] private int trunkLayer;
    /// <summary>
    /// Holds all planted objects; null until something with a trunk was to be planted.
    /// </summary>
    private GameObject? trunks;

    public Terrain? Terrain
    {
        get => terrain;
        set
        {
            terrain = value;
            Rebuild();
            if (IsRunning)
                PlantTrunks();
        }
    }

    /// <summary>The whole rock or tree to which such a collider belongs.</summary>
    public static GameObject? FindPlant(Collider part)
    {
        var ground = part.GameObject.GetInParent<TerrainCollider>();
        // The ground itself is no plant, and without a holder there are none.
        if (ground?.trunks is not { } trunks || part == ground)
            return null;
        var plant = part.Transform;
        // A tree can have stems as children of its trunk, so this climbs until the parent is the
        // holder.
        while (plant.Parent is { } parent && parent != trunks.Transform)
            plant = parent;
        return plant.GameObject;
    }

    void IWorksAhead.WorkAhead(IProgress<float> share)
    {
        FindTriangles();
        FindClosedRocks();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        // Switching off and on again keeps the plants that are there.
        if (trunks is null)
            PlantTrunks();
    }

    // Whoever looks for ground from above finds the slope, because nothing stands on a rock. But nobody walks into one from behind.
    internal override void Place(Leaf leaf)
    {
        base.Place(leaf);
        leaf.Outline = FindClosedRocks();
    }

    private Task<TriangleTree>? FindClosedRocks() => terrain is null ? null : closedRocks.GetValue(terrain, CloseRocks);

    private protected override TriangleTree? FindTriangles() => terrain is null ? null : known.GetValue(terrain, Read);

    private static TriangleTree Read(Terrain terrain)
    {
        // Two triangles of three corners for each cell: 4 columns and 3 rows need 72 points,
        // before the rocks.
        var (points, crags) = (new List<Vector3>(terrain.Columns * terrain.Rows * 6), terrain.CragShape);
        for (var row = 0; row < terrain.Rows; row++)
        {
            for (var column = 0; column < terrain.Columns; column++)
            {
                // The cell is split along the diagonal from first to last. Both triangles run
                // round in the same direction, which has to stay so if their facing is to agree.
                var (first, last) = (crags.CornerAt(column, row), crags.CornerAt(column + 1, row + 1));
                points.AddRange([first, last, crags.CornerAt(column + 1, row)]);
                points.AddRange([first, crags.CornerAt(column, row + 1), last]);
            }
        }
        points.AddRange(CornersOf(FacesOf(terrain).Where(face => !IsTop(face))));
        return new TriangleTree(points.ToArray());
    }

    private static Task<TriangleTree> CloseRocks(Terrain terrain)
    {
        // Kept as a list because it is gone through twice, once for the tops and once for the
        // stones.
        var faces = FacesOf(terrain).ToList();
        // Adds what Read leaves out, the tops, and the backs of the stones. Many faces can share a
        // stone, so Distinct takes its backs only once. The work is done before the task is
        // returned.
        return Task.FromResult(new TriangleTree(CornersOf(faces.Where(IsTop).Concat(faces.Select(face => face.Stone).Distinct().SelectMany(stone => stone.Backs)))));
    }

    private static IEnumerable<ButtressFaces.Face> FacesOf(Terrain terrain) =>
        terrain.RockFaces.SelectMany(rock => rock).Concat(terrain.BrokenFeet.SelectMany(blocks => blocks).SelectMany(block => block.Faces));

    private static Vector3[] CornersOf(IEnumerable<ButtressFaces.Face> faces) =>
        [.. faces.SelectMany(face => face.Triangles).SelectMany(triangle => (Vector3[])[triangle.A, triangle.B, triangle.C])];

    /// <summary>
    /// Read and CloseRocks both split by this, so a face is in exactly one of the two trees.
    /// </summary>
    private static bool IsTop(ButtressFaces.Face face) => face.Normal.Y >= UprightFace;

    private void PlantTrunks()
    {
        // Planting anew replaces the old objects, so none are left over from another terrain.
        trunks?.Destroy();
        trunks = null;
        if (terrain is null)
            return;
        for (var i = 0; i < terrain.plants.Count; i++)
        {
            var plants = terrain.plants[i];
            if (plants.trunk <= 0)
                continue;
            // Whoever looks at the land keeps before its rock as before the land itself.
            var layer = trunkLayer > 0 && !plants.isBedrock ? trunkLayer : GameObject.Layer;
            // Made for the first kind that has a trunk, so the holder also takes that kind's
            // layer.
            trunks ??= new GameObject("Trunks", GameObject) { Layer = layer };
            // One body for each model, in the models' order, so that place.Model finds the right
            // one in both lists. All plants of that model share it.
            var (poses, bodies) = (new PlantPoses(terrain, plants), plants.models.ConvertAll(model => new PlantBody(model, plants.trunk)));
            foreach (var grown in plants.Grow(terrain, i))
            {
                if (poses.Find(grown) is not var (place, stand, _))
                    continue;
                var item = new GameObject("Trunk", trunks) { Layer = layer, Tag = plants.tag };
                if (!plants.isBedrock)
                    item.Add<PlantedThing>().Reach = plants.models[place.Model].Mesh.Radius * place.Scale;
                bodies[place.Model].Add(item, stand);
            }
        }
    }
}
