using System.Numerics;
using Engine;
using Engine.Pictures;
using Raylib_cs;

namespace Desktop.Drawing;

/// <summary>
/// Pebbles and low leaves right before the camera, where the eye rests on the ground. All squares have the same; the shader
/// says what lies where, and makes dry tufts of the leaves on bare earth. The first ones of a square are groups of a stone and
/// some tussocks, which it shows here and there and from farther away, so that no slope is bare.
/// </summary>
internal sealed class Strewn
{
    private const float Square = GroundMap.Square;
    private const float Reach = 16; // as in strewn.vert
    private const float ReachOfGroups = 36;
    private const float Thinning = 6; // metres in which they get fewer
    private const int PerSquare = 90;
    private const int Groups = 3;
    private const int PerGroup = 5;
    private const float ShareOfGroups = 0.18f; // of all pieces, as Repeated has it
    private const float GroupWidth = 0.9f;
    private const float Apart = 1.4f; // or the ends of a branch would stick out of a stone on both sides
    private const int Leaves = 5;
    private const int Sides = 6; // of a stone's foot; its top has half as many
    private const int Corners = Leaves * 2 * 3; // and a stone's: three triangles for two sides, and one above

    private readonly Repeated pieces = new(MakePieces(), Corners, "squares");

    public void Draw(ShaderProgram program, GroundMap map, Camera camera, in Frustum seen)
    {
        var eye = camera.Transform.Position;
        var spot = new Vector2(eye.X, eye.Z);
        Standing.Set(program, camera);
        var first = new Vector2(map.Area.X, map.Area.Y);
        var reach = Math.Min(ReachOfGroups, map.GrassDistance);
        var from = Vector2.Max((spot - first - new Vector2(reach)) / Square, Vector2.Zero);
        var to = Vector2.Min(spot - first + new Vector2(reach), new Vector2(map.Area.Z, map.Area.W) - new Vector2(Square)) / Square;
        for (var z = (int)from.Y; z <= to.Y; z++)
        {
            for (var x = (int)from.X; x <= to.X; x++)
            {
                var corner = first + new Vector2(x, z) * Square;
                var middle = new Vector3(corner.X + Square / 2, 0, corner.Y + Square / 2);
                var away = Vector2.Distance(spot, Vector2.Clamp(spot, corner, corner + new Vector2(Square)));
                middle.Y = map.Terrain.HeightAt(middle.X, middle.Z);
                if (away < reach && seen.Meets(middle, Square * 0.8f))
                    pieces.Add(program, new Vector4(corner, 0, 0), map.GrassShare * Math.Clamp((Reach - away) / Thinning, ShareOfGroups, 1));
            }
        }
        Rlgl.DisableBackfaceCulling(); // leaves have two sides
        pieces.Flush(program);
        Rlgl.EnableBackfaceCulling();
    }

    private static Mesh MakePieces()
    {
        var random = new SeededRandom(11);
        var made = new List<MeshVertex>();
        var (middle, middles) = (Vector2.Zero, new List<Vector2>());
        var stone = (Turn: 0f, Size: 0f, Tone: 0f);
        var foot = new Vector3[Sides];
        var top = new Vector3[Sides / 2];
        for (var i = 0; i < PerSquare; i++)
        {
            var place = i < Groups * PerGroup ? i % PerGroup : -1; // in its group: the stone, its shade, and what grows beside it
            var root = new Vector2(Chance(), Chance()) * Square;
            if (place == 0)
            {
                while (middles.Exists(other => Vector2.Distance(other, Inside(root)) < Apart))
                    root = new Vector2(Chance(), Chance()) * Square;
                middles.Add(middle = Inside(root));
            }
            if (place >= 0)
                root = middle;
            var kind = place == 1 ? Kind.Shade : place > 1 || place < 0 && i % 2 == 0 ? Kind.Leaves : Kind.Stone;
            var (turn, size, tone) = place == 1 ? stone : (Chance() * MathF.Tau, Chance(), Chance());
            if (place == 0)
                stone = (turn, size, tone);
            if (place > 1)
                root += GroupWidth * (0.35f + 0.55f * Chance()) * new Vector2(MathF.Cos(turn), MathF.Sin(turn));
            var colour = new Colour(i / (float)PerSquare, size, tone, (float)kind / 2).ToBytes();
            if (place > 1)
                AddTussock();
            else if (kind == Kind.Leaves)
                AddLeaves(turn, 0.36f);
            else if (kind == Kind.Stone)
                AddStone(turn, place == 0);
            else
                AddShade();
            while (made.Count < (i + 1) * Corners)
                made.Add(made[^1]);

            void Face(Vector3 looks, Vector3 a, Vector3 b, Vector3 c)
            {
                var own = Chance();
                foreach (var corner in (ReadOnlySpan<Vector3>)[a, b, c])
                {
                    made.Add(new MeshVertex
                    {
                        Position = corner,
                        Normal = new Vector3(root.X, own, root.Y),
                        Colour = colour,
                        BoneA = ToByte(looks.X),
                        BoneB = ToByte(looks.Y),
                        Blend = ToByte(looks.Z),
                    });
                }
            }

            // Of many fine blades, upright within and leaning outside: a few broad ones would be an agave.
            void AddTussock()
            {
                for (var blade = 0; blade < Leaves * 2; blade++)
                {
                    var way = (blade * 0.382f + 0.2f * Chance()) * MathF.Tau;
                    var lean = 0.25f + 0.95f * blade / (Leaves * 2) + 0.1f * Chance();
                    var heart = At(way, 0.3f * lean, 0);
                    var across = At(way + MathF.PI / 2 + Chance() - 0.5f, 0.1f, 0);
                    Face(At(way + 1.5f, 0.7f, 0.3f), heart - across, heart + across, At(way, lean, 1.15f - 0.5f * lean * Chance()));
                }
            }

            // Each folded along its middle. The height tells how far along a leaf a corner is.
            void AddLeaves(float turn, float broad)
            {
                for (var leaf = 0; leaf < Leaves; leaf++)
                {
                    var way = turn + (leaf + 0.5f * Chance()) * MathF.Tau / Leaves;
                    var length = 0.7f + 0.3f * Chance();
                    var tip = At(way, length, 1);
                    var heart = At(way, 0.12f, 0);
                    Face(At(way + 1.5f, 1, 0), heart, At(way + broad, length * 0.6f, 0.6f), tip);
                    Face(At(way - 1.5f, 1, 0), heart, At(way - broad, length * 0.6f, 0.6f), tip);
                }
            }

            // Worn round, with few faces that all look another way: with as many corners above as below it would be a box. A large one is a
            // block with steep sides: flat, only its corners would stick out of the turf, like a star.
            void AddStone(float turn, bool isLarge)
            {
                var (wide, within, high, uneven) = isLarge ? (0.72f, 0.5f, 0.42f, 0.16f) : (0.7f, 0.32f, 0.24f, 0.34f);
                for (var side = 0; side < Sides; side++)
                    foot[side] = At(turn + (side + 0.5f * Chance()) * MathF.Tau / Sides, wide + 0.3f * Chance(), -0.45f);
                for (var i = 0; i < top.Length; i++)
                    top[i] = At(turn + (2 * i + 0.6f + 0.4f * Chance()) * MathF.Tau / Sides, within + 0.26f * Chance(), high + uneven * Chance());
                for (var i = 0; i < top.Length; i++)
                {
                    var (a, b, c) = (foot[2 * i], foot[2 * i + 1], foot[(2 * i + 2) % Sides]);
                    Broken(a, b, top[i]);
                    Broken(b, c, top[i]);
                    Broken(top[i], c, top[(i + 1) % top.Length]);
                }
                Broken(top[0], top[1], top[2]);
            }

            void Broken(Vector3 a, Vector3 b, Vector3 c)
            {
                var looks = Vector3.Normalize(Vector3.Cross(b - a, c - a));
                var outward = (a + b + c) / 3 + new Vector3(0, 0.1f, 0);
                Face(Vector3.Dot(looks, outward) < 0 ? -looks : looks, a, b, c);
            }

            // It lies on the ground around the stone that was made last, darkest where the two meet.
            void AddShade()
            {
                for (var i = 0; i < Sides; i += 2)
                {
                    var (a, b, c) = (foot[i], foot[i + 1], foot[(i + 2) % Sides]);
                    Face(Vector3.UnitY, Narrower(a), Wider(a), Wider(b));
                    Face(Vector3.UnitY, Narrower(a), Wider(b), Narrower(c));
                    Face(Vector3.UnitY, Narrower(c), Wider(b), Wider(c));
                }
            }
        }
        var mesh = new Mesh { Name = "strewn" };
        mesh.Set([.. made], [.. Enumerable.Range(0, made.Count).Select(i => (ushort)i)]);
        return mesh;

        float Chance() => (float)random.NextDouble();

        static Vector2 Inside(Vector2 place) => Vector2.Clamp(place, new Vector2(GroupWidth), new Vector2(Square - GroupWidth));

        static byte ToByte(float part) => (byte)MathF.Round(127.5f + 127.5f * part);

        static Vector3 Narrower(Vector3 foot) => new(foot.X * 0.75f, 1, foot.Z * 0.75f);

        static Vector3 Wider(Vector3 foot) => new(foot.X * 1.5f, 0, foot.Z * 1.5f);

        static Vector3 At(float way, float out_, float height) => new(MathF.Cos(way) * out_, height, MathF.Sin(way) * out_);
    }

    private enum Kind { Stone, Shade, Leaves }
}
