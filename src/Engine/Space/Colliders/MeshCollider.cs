using System.Numerics;
using System.Runtime.CompilerServices;
using Engine.Pictures;

namespace Engine.Space;

/// <summary>A model as it is drawn at rest, without leaves, for what stands still. It is only met from outside.</summary>
public sealed class MeshCollider : TriangleCollider, IWorksAhead
{
    private static readonly ConditionalWeakTable<Mesh, TriangleTree> known = [];

    [Authored] private Model? model;

    /// <summary>
    /// From this height on a walker meets its outline without shallow dents, so that he slides along it. It should be above
    /// the steps that lead to doors; 0 for what one climbs. Rays and arrows don't care.
    /// </summary>
    [Authored] private float smoothFrom = 0.5f;

    /// <summary>Dents of that outline up to this deep are closed to him. Between large roots he would be caught.</summary>
    [Authored] private float deepestDent = 0.7f;

    private Mesh? mesh;

    public Model? Model
    {
        get => model;
        set
        {
            model = value;
            Rebuild();
        }
    }

    /// <summary>In place of a model; for meshes made by code.</summary>
    public Mesh? Mesh
    {
        get => mesh;
        set
        {
            mesh = value;
            Rebuild();
        }
    }

    void IWorksAhead.WorkAhead(IProgress<float> share) => FindTriangles();

    internal override void Place(Leaf leaf)
    {
        base.Place(leaf);
        leaf.Outline = smoothFrom > 0 && leaf.Triangles is { } triangles ? triangles.OutlineFrom(smoothFrom, deepestDent) : null;
    }

    private protected override TriangleTree? FindTriangles() =>
        (mesh ?? model?.SolidMesh) is { } found ? known.GetValue(found, Read) : null;

    private static TriangleTree Read(Mesh mesh)
    {
        var points = new Vector3[mesh.IndexCount];
        for (var i = 0; i < points.Length; i++)
            points[i] = mesh.Vertices[mesh.Indices[i]].Position;
        return new TriangleTree(points);
    }
}
