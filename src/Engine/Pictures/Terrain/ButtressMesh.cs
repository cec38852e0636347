using System.Numerics;

namespace Engine.Pictures;

internal static class ButtressMesh
{
    /// <summary>As shine: all of it is rock, and its own faces are to be seen. Slopes get theirs from a picture.</summary>
    public const byte Hewn = byte.MaxValue;

    private const int RocksInMesh = 48;
    private const float InCleft = 0.6f;
    private const float Turned = 0.12f; // edges are seen in any light

    public static IEnumerable<Mesh> Make(Terrain terrain) => terrain.Buttresses.Chunk(RocksInMesh).Select(rocks =>
    {
        var vertices = new List<MeshVertex>();
        foreach (var rock in rocks)
            Add(terrain, rock, vertices);
        var mesh = new Mesh { Name = "buttresses" };
        mesh.Set([.. vertices], [.. Enumerable.Range(0, vertices.Count).Select(i => (ushort)i)]);
        return mesh;
    });

    private static void Add(Terrain terrain, in Buttress rock, List<MeshVertex> vertices)
    {
        var barren = (byte)(terrain.BarrenShareAt(rock.Front) * byte.MaxValue);
        var aside = new Vector3(rock.Aside.X, 0, rock.Aside.Y);
        foreach (var face in ButtressFaces.Make(rock))
        {
            var colour = terrain.ButtressColour((face.A + face.B + face.C) / 3, face.Normal.Y) * (rock.IsCleft ? InCleft : face.Tone + Turned * Vector3.Dot(face.Normal, aside));
            foreach (var corner in (ReadOnlySpan<Vector3>)[face.A, face.B, face.C])
                vertices.Add(new MeshVertex { Position = corner, Normal = face.Normal, Colour = colour.ToBytes(), Shine = Hewn, Blend = barren });
        }
    }
}
