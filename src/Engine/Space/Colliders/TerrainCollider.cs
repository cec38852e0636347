using System.Numerics;
using System.Runtime.CompilerServices;
using Engine.Pictures;

namespace Engine.Space;

/// <summary>The ground of a terrain. The trunks and rocks on it get colliders of their own, below this object.</summary>
public sealed class TerrainCollider : TriangleCollider, IWorksAhead
{
    private const float UprightFace = 0.6f;

    private static readonly ConditionalWeakTable<Terrain, TriangleTree> known = [];

    [Authored] private Terrain? terrain;

    /// <summary>That of trunks and rocks; 0 for the ground's own.</summary>
    [Authored] private int trunkLayer;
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
        if (ground?.trunks is not { } trunks || part == ground)
            return null;
        var plant = part.Transform;
        while (plant.Parent is { } parent && parent != trunks.Transform)
            plant = parent;
        return plant.GameObject;
    }

    void IWorksAhead.WorkAhead() => FindTriangles();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (trunks is null)
            PlantTrunks();
    }

    private protected override TriangleTree? FindTriangles() => terrain is null ? null : known.GetValue(terrain, Read);

    private static TriangleTree Read(Terrain terrain)
    {
        var points = new List<Vector3>(terrain.Columns * terrain.Rows * 6);
        for (var row = 0; row < terrain.Rows; row++)
        {
            for (var column = 0; column < terrain.Columns; column++)
            {
                var (first, last) = (terrain.CornerAt(column, row), terrain.CornerAt(column + 1, row + 1));
                points.AddRange([first, last, terrain.CornerAt(column + 1, row)]);
                points.AddRange([first, terrain.CornerAt(column, row + 1), last]);
            }
        }
        foreach (var rock in terrain.RockFaces)
        {
            foreach (var face in rock)
            {
                if (face.Normal.Y >= UprightFace)
                    continue; // whoever looks for ground from above finds the slope, on which nothing stands
                foreach (var (a, b, c) in face.Triangles)
                    points.AddRange([a, b, c]);
            }
        }
        return new TriangleTree(points.ToArray());
    }

    private void PlantTrunks()
    {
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
            trunks ??= new GameObject("Trunks", GameObject) { Layer = layer };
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
