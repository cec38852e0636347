/*
 * Compares colliders made of triangles with what they stand for: a terrain with its height
 * function, a model with its solid shapes, and a box mesh with a true box collider. The last test
 * puts both boxes in the same place on layers of their own and sends the same random queries to
 * each. Results pass through the shared array hits, of which only the first entry is read.
 */
using System.Numerics;
using Engine.Pictures;
using Engine.Space;

namespace Engine.Tests.Space;

public class TriangleTests : EngineTest
{
    private readonly Hit[] hits = new Hit[2];

    [Fact]
    public void The_ground_is_where_the_terrain_draws_it()
    {
        var terrain = new Terrain { size = new Vector2(60, 40), rim = 0 }; // rock has a shape of its own
        var ground = new GameObject("ground").Add<TerrainCollider>();
        ground.Terrain = terrain;
        var random = new Random(1);
        for (var i = 0; i < 500; i++)
        {
            var (x, z) = (random.NextSingle() * 58 - 29, random.NextSingle() * 38 - 19);
            Assert.True(Physics.Raycast(new Vector3(x, 50, z), -Vector3.UnitY, 100, out var hit));
            Assert.Equal(terrain.HeightAt(x, z), hit.Point.Y, 0.001f);
            // Triangles are met only from their front, so the same ground lets a ray from below
            // through.
            Assert.False(Physics.Raycast(new Vector3(x, -50, z), Vector3.UnitY, 100, out _), "seen from below");
        }
    }

    [Fact]
    public void Nobody_runs_into_leaves()
    {
        var model = new Model();
        model.shapes.Add(new ModelShape { kind = Engine.Pictures.ShapeKind.Box, size = new Vector3(1, 4, 1) });
        model.shapes.Add(new ModelShape { kind = Engine.Pictures.ShapeKind.Leaves, size = new Vector3(6, 4, 6) });
        new GameObject("tree").Add<MeshCollider>().Model = model;
        Assert.True(Physics.Raycast(new Vector3(0, 0, -9), Vector3.UnitZ, 20, out var trunk));
        Assert.Equal(-0.5f, trunk.Point.Z, 3);
        // At x 1.5 the ray misses the trunk, which ends at 0.5, but goes through the leaves, which
        // reach to 3.
        Assert.False(Physics.Raycast(new Vector3(1.5f, 0, -9), Vector3.UnitZ, 20, out _));
    }

    /// <summary>A box made of triangles answers like a box, wherever it stands and however it is stretched or mirrored.</summary>
    [Fact]
    public void Triangles_answer_like_the_shape_they_make()
    {
        var (solid, hollow) = (new GameObject("solid"), new GameObject("hollow"));
        var box = solid.Add<BoxCollider>();
        var mesh = hollow.Add<MeshCollider>();
        mesh.Mesh = BoxMesh();
        (solid.Layer, hollow.Layer) = (1, 2);
        var random = new Random(5);
        float Draw(float low, float high) => low + (high - low) * random.NextSingle();
        for (var i = 0; i < 2000; i++)
        {
            var turn = Angles.FromEuler(Draw(0, 360), Draw(0, 360), Draw(0, 360));
            // Every other round mirrors z, which turns the winding of the triangles around; the
            // mesh must still be met from outside.
            var scale = new Vector3(Draw(0.3f, 3), Draw(0.3f, 3), Draw(0.3f, 3) * (i % 2 == 0 ? 1 : -1));
            foreach (var transform in new[] { solid.Transform, hollow.Transform })
                transform.SetLocalPose(new Vector3(3, 1, -2), turn, scale);
            var (origin, direction) = (new Vector3(Draw(0, 6), Draw(-2, 4), -12), new Vector3(Draw(-0.2f, 0.2f), Draw(-0.2f, 0.2f), 1));
            var (radius, aside) = (Draw(0.1f, 1), new Vector3(Draw(-3, 9), Draw(-5, 7), Draw(-8, 4)));

            Same(mask => Physics.Raycast(origin, direction, 30, hits, mask));
            Same(mask => Physics.SphereCast(origin, radius, direction, 30, hits, mask));
            Same(mask => Physics.BoxCast(origin, new Vector3(radius), turn, direction, 30, hits, mask));
            Assert.Equal(box.Bounds.Size.X, mesh.Bounds.Size.X, 3);
            var (onBox, onMesh) = (box.ClosestPoint(aside), mesh.ClosestPoint(aside));
            // For a point inside, the box returns the point itself. The mesh is hollow and would
            // give a place on its surface, so the two can't be compared there.
            if (onBox != aside)
                Assert.True(Vector3.Distance(onBox, onMesh) < 5e-3f, $"{aside}: {onBox} and {onMesh}");
        }

        // Casts once against layer 1 and once against layer 2. The first hit has to be copied
        // before the second cast, which writes to the same array.
        void Same(Func<int, int> cast)
        {
            var found = cast(1 << 1) > 0 ? hits[0] : default;
            var other = cast(1 << 2) > 0 ? hits[0] : default;
            // The casts run nearly along z, so a normal with hardly any z belongs to a face seen
            // edge-on, where rounding decides what is hit.
            if (MathF.Abs(Vector3.Dot(found.Normal, Vector3.UnitZ)) < 0.02f)
                return; // grazing
            Assert.True(found.Collider is null == other.Collider is null);
            Assert.Equal(found.Distance, other.Distance, 0.01f);
            // At an edge two normals are equally right, so it is enough if the points agree.
            Assert.True(Vector3.Distance(found.Normal, other.Normal) < 0.05f || Vector3.Distance(found.Point, other.Point) < 0.01f);
        }
    }

    /// <summary>
    /// Builds a cube of size 1 around the origin from 36 vertices, six for each face, with none
    /// shared.
    /// </summary>
    public static Mesh BoxMesh()
    {
        var vertices = new List<MeshVertex>();
        foreach (var axis in new[] { 0, 1, 2 })
        {
            foreach (var side in new[] { -0.5f, 0.5f })
            {
                // Swapping u and v on the negative side keeps the winding outward. For axis 0 and
                // side 0.5, u is y and v is z, and the cross product of the edges points to +x;
                // for -0.5 they change places and it points to -x.
                var (u, v) = side > 0 ? ((axis + 1) % 3, (axis + 2) % 3) : ((axis + 2) % 3, (axis + 1) % 3);
                foreach (var (a, b) in new[] { (-1, -1), (1, -1), (1, 1), (-1, -1), (1, 1), (-1, 1) })
                {
                    var corner = default(Vector3);
                    (corner[axis], corner[u], corner[v]) = (side, a * 0.5f, b * 0.5f);
                    vertices.Add(new MeshVertex { Position = corner });
                }
            }
        }
        var mesh = new Mesh();
        mesh.Set([.. vertices], [.. Enumerable.Range(0, vertices.Count).Select(index => (ushort)index)]);
        return mesh;
    }
}
