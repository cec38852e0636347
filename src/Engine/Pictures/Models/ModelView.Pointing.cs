/*
 * Tests a ray against the model's own triangles. The ray is taken once into the rest space of each
 * bone, where the mesh stores its corners, so no corner has to be moved with the bones. The first
 * hit ends the search, whichever triangle it is on.
 */
using System.Numerics;
using Engine.Space;

namespace Engine.Pictures;

public sealed partial class ModelView
{
    /// <summary>Whether a ray meets what is seen: colliders are larger than that. It costs a look at each triangle.</summary>
    public bool IsMetBy(Vector3 origin, Vector3 direction)
    {
        if (model is null || bones.Length != model.Mesh.BoneCount)
            return false;
        Span<(Vector3 From, Vector3 Way)> rays = stackalloc (Vector3, Vector3)[bones.Length];
        for (var i = 0; i < bones.Length; i++)
        {
            if (Matrix4x4.Invert(bones[i].ToMatrix(), out var toBone))
                rays[i] = (Vector3.Transform(origin, toBone) + model.Skeleton.Rest[i], Vector3.TransformNormal(direction, toBone));
        }
        var (vertices, indices) = (model.Mesh.Vertices, model.Mesh.Indices);
        for (var i = 0; i < model.Mesh.IndexCount; i += 3)
        {
            ref var first = ref vertices[indices[i]];
            // The first corner decides for its whole triangle: below 128 BoneA's ray is used, from
            // 128 on BoneB's.
            var (from, way) = rays[first.Blend < 128 ? first.BoneA : first.BoneB];
            if (RayTest.Triangle(first.Position, vertices[indices[i + 1]].Position, vertices[indices[i + 2]].Position, from, way, out _))
                return true;
        }
        return false;
    }
}
