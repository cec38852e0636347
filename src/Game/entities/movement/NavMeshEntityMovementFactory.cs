/*
 * Fits an object with a trigger capsule, an agent and the movement component, all sized from the
 * vertices of its meshes.
 */
using Engine.Pictures;
using Engine.Space;

namespace Torvane;

public partial class NavMeshEntityMovementFactory : IEntityMovementFactory
{
    public string Name => "Nav Mesh Entity Movement";

    public DimensionType DimensionType => DimensionType.Dimension3D;

    public bool ValidateSourceObject(GameObject obj) => true;

    /// <summary>The bounds are those of what the object shows; its body is made as large.</summary>
    public IEntityMovementComponent Setup(GameObject obj, ref Bounds bounds)
    {
        var views = new List<View>();
        obj.GetAllInChildren(views);
        // Meshes with several bones are preferred, so that rigid things carried along don't
        // enlarge the body. Without any such mesh all views count.
        var bodies = views.Where(view => view.Mesh is { BoneCount: > 1 }).ToList();
        bounds = FindBounds(bodies.Count > 0 ? bodies : views);
        var scale = obj.Transform.LocalScale;
        // Vertices are measured in the world, so the scale is taken out again: a height of 3.6 at
        // scale 2 becomes 1.8.
        var largest = MathF.Max(scale.X, MathF.Max(scale.Y, scale.Z));
        bounds = new Bounds(bounds.Centre / largest, bounds.Size / largest);

        // The narrower side decides: a size of 1.2 by 0.6 gives a radius of 0.3.
        var (height, radius) = (bounds.Size.Y, MathF.Min(bounds.Size.X, bounds.Size.Z) / 2);
        var collider = obj.Add<CapsuleCollider>();
        (collider.Height, collider.Radius, collider.Centre, collider.IsTrigger) = (height, radius, Vector3.UnitY * (height / 2), true);
        var agent = obj.Add<Agent>();
        (agent.Height, agent.Radius) = (height, radius);
        return obj.Add<NavMeshEntityMovement>();
    }

    private static Bounds FindBounds(List<View> views)
    {
        // Starts as null so that the origin isn't joined in; without vertices the result is the
        // default bounds.
        Bounds? found = null;
        foreach (var view in views)
        {
            if (view.Mesh is not { } mesh)
                continue;
            foreach (var vertex in mesh.Vertices.AsSpan(0, mesh.VertexCount))
            {
                var point = new Bounds(view.Transform.ToWorld(vertex.Position), Vector3.Zero);
                found = found?.Join(point) ?? point;
            }
        }
        return found ?? default;
    }
}
