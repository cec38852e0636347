using System.Numerics;

namespace Engine.Pictures;

internal static class ButtressMesh
{
    /// <summary>As shine: all of it is rock, and its own faces are to be seen. Slopes get theirs from a picture.</summary>
    public const byte Hewn = byte.MaxValue;

    private const int RocksInMesh = 48;
    private const float InCleft = 0.6f;
    private const float AtFoot = 0.42f;
    private const float AtTop = 1.15f;
    private const float Between = 0.2f;
    private const float Recess = 6; // metres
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
            var colour = terrain.ButtressColour((face.A + face.B + face.C) / 3, face.IsLedge ? 0 : face.Normal.Y) * (rock.IsCleft ? InCleft : face.Tone + Turned * Vector3.Dot(face.Normal, aside));
            foreach (var corner in (ReadOnlySpan<Vector3>)[face.A, face.B, face.C])
                vertices.Add(new MeshVertex { Position = corner, Normal = face.Normal, Colour = (colour * LightAt(rock, corner)).ToBytes(), Shine = Hewn, Blend = barren });
        }
    }

    // Feet and the corners between two rocks are dark, tops and what juts out catch the light: that tells how large a wall is.
    private static float LightAt(in Buttress rock, Vector3 corner)
    {
        var high = (corner.Y - rock.Bottom) / (rock.Top - rock.Bottom);
        var back = -Vector2.Dot(new Vector2(corner.X, corner.Z) - rock.Front, rock.Out);
        return float.Lerp(AtFoot, AtTop, MathF.Sqrt(Math.Clamp(high, 0, 1))) * (1 - Between * Math.Clamp(back / Recess, 0, 1));
    }
}
