/*
 * Takes the source mesh once at the start, then rewrites its vertices in world space each frame
 * and passes them to the effect. One copy and one vertex array serve all frames.
 */
using Engine.Pictures;

namespace Toolkit;

/// <summary>Gives an effect the mesh of something that moves, as it stands in the world, anew each frame.</summary>
public class MeshTrail : Component
{
    public View meshFilter = null!;
    public GameObject targetObject = null!;
    public MeshEffect vfx = null!;

    private readonly Mesh copy = new() { Name = "trail" };
    private Mesh? mesh;
    private MeshVertex[] vertices = [];

    protected override void OnStarted()
    {
        mesh = meshFilter.Mesh;
        // The size is fixed here; without a mesh it is 0 and OnFrame returns early.
        vertices = new MeshVertex[mesh?.VertexCount ?? 0];
    }

    protected override void OnFrame()
    {
        if (mesh is null)
            return;
        var place = targetObject.Transform;
        for (var i = 0; i < vertices.Length; i++)
        {
            vertices[i] = mesh.Vertices[i];
            vertices[i].Position = place.ToWorld(vertices[i].Position);
            // A normal is a direction, so it is only rotated, not moved.
            vertices[i].Normal = Vector3.Transform(vertices[i].Normal, place.Rotation);
        }
        copy.Set(vertices, vertices.Length, mesh.Indices, mesh.IndexCount);
        vfx.SetMesh(copy);
    }
}
