using System.Numerics;

namespace Engine.Pictures;

internal static class ButtressMesh
{
    /// <summary>As shine: all of it is rock, and its own faces are to be seen. Slopes get theirs from a picture.</summary>
    public const byte Hewn = byte.MaxValue;

    private const int RocksInMesh = 48;
    private const float Level = 0.86f; // turf and snow hold on it
    private const float Grown = 0.75f; // of all ledges
    private const float AtFoot = 0.86f;
    private const float AtTop = 1.16f;
    private const float BelowNext = 0.84f; // where a layer stands on the one below it
    private const float AtEdge = 1.1f;
    private const float Bleached = 0.24f; // by sun and rain, the more the more level
    private const float Hollow = 0.12f;
    private const float Between = 0.12f;
    private const float Recess = 6; // metres
    private const float Turned = 0.28f; // edges are seen in any light
    private const float Deep = 0.5f; // in the slope, whose faces are a little lower here and there
    private const float OfEdge = 0.25f; // worn ones are lighter anyway, and on dark rock each would be a bright stripe

    public static Mesh[] Make(Terrain terrain)
    {
        var parts = terrain.Buttresses.Zip(terrain.RockFaces).Chunk(RocksInMesh).ToArray();
        var made = new Mesh[parts.Length];
        Parallel.For(0, made.Length, i => made[i] = MakePart(terrain, parts[i]));
        return made;
    }

    private static Mesh MakePart(Terrain terrain, (Buttress, List<ButtressFaces.Face>)[] rocks)
    {
        var vertices = new List<MeshVertex>();
        foreach (var (rock, faces) in rocks)
            Add(terrain, rock, faces, vertices);
        var mesh = new Mesh { Name = "buttresses" };
        mesh.Set([.. vertices], [.. Enumerable.Range(0, vertices.Count).Select(i => (ushort)i)]);
        return mesh;
    }

    private static void Add(Terrain terrain, Buttress rock, List<ButtressFaces.Face> faces, List<MeshVertex> vertices)
    {
        var barren = (byte)(terrain.BarrenShareAt(rock.Front) * byte.MaxValue);
        var aside = new Vector3(rock.Aside.X, 0, rock.Aside.Y);
        var random = new SeededRandom(rock.Seed);
        foreach (var face in faces)
        {
            var middle = face.Corners.Aggregate(Vector3.Add) / face.Corners.Count;
            if (IsBuried(middle) && face.Corners.TrueForAll(IsBuried))
                continue;
            // On what leans against a rock turf would be a tray that sticks to the wall.
            var cover = face.Normal.Y > Level && !face.IsSmall && face.Stone.IsOvergrown && random.NextDouble() < Grown ? terrain.CoverOnRock(middle) : null;
            var weathered = face.Normal.Y > 0 ? Bleached * face.Normal.Y : Hollow * face.Normal.Y;
            var colour = terrain.ButtressColour(middle) * (face.Tone * face.Stone.Tone * (1 + weathered) + Turned * (face.IsSmall ? OfEdge : 1) * Vector3.Dot(face.Normal, aside));
            foreach (var (a, b, c) in face.Triangles)
            {
                foreach (var corner in (ReadOnlySpan<Vector3>)[a, b, c])
                    AddCorner(corner, face.Normal, colour * LightAt(rock, face.Stone, corner));
            }
            if (cover is not { Colour: var green, IsSnow: var isSnow })
                continue;
            foreach (var (place, normal, light) in HangingTurf.Make(face, rock.Out, isSnow, terrain.RockTops, random))
                AddCorner(place, normal, green * light);
        }

        bool IsBuried(Vector3 place) => place.Y < terrain.HeightAt(place.X, place.Z) - Deep;

        void AddCorner(Vector3 place, Vector3 normal, Colour colour) =>
            vertices.Add(new MeshVertex { Position = place, Normal = normal, Colour = colour.ToBytes(), Shine = Hewn, Blend = barren });
    }

    // Feet and the corners between two rocks are dark, tops and what juts out catch the light: that tells how large a wall is.
    // So does each of its layers.
    private static float LightAt(in Buttress rock, ButtressFaces.Stone layer, Vector3 corner)
    {
        var high = Math.Clamp((corner.Y - rock.Bottom) / (rock.Top - rock.Bottom), 0, 1);
        var inLayer = Math.Clamp((corner.Y - layer.Bottom) / (layer.Top - layer.Bottom), 0, 1);
        var back = -Vector2.Dot(new Vector2(corner.X, corner.Z) - rock.Front, rock.Out);
        return float.Lerp(AtFoot, AtTop, high) * float.Lerp(BelowNext, AtEdge, inLayer) * (1 - Between * Math.Clamp(back / Recess, 0, 1));
    }
}
