using System.Numerics;
using System.Runtime.CompilerServices;
using Engine.Pictures;

namespace Engine.Space;

/// <summary>A model as it is drawn at rest, for what stands still. It is only met from outside.</summary>
public sealed class MeshCollider : TriangleCollider
{
    private static readonly ConditionalWeakTable<Mesh, TriangleTree> known = [];

    [Authored] private Model? model;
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

    private protected override TriangleTree? FindTriangles() =>
        (mesh ?? model?.Mesh) is { } found ? known.GetValue(found, Read) : null;

    private static TriangleTree Read(Mesh mesh)
    {
        var points = new Vector3[mesh.IndexCount];
        for (var i = 0; i < points.Length; i++)
            points[i] = mesh.Vertices[mesh.Indices[i]].Position;
        return new TriangleTree(points);
    }
}
