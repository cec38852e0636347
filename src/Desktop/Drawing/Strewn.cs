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
    private const int Leaves = 5;
    private const int Sides = 4;
    private const int Corners = Leaves * 2 * 3; // and a pebble's: two triangles for each side, and two above
    private const float Up = 9; // in place of the way that a face looks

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
        var group = Vector2.Zero;
        for (var i = 0; i < PerSquare; i++)
        {
            var isInGroup = i < Groups * PerGroup;
            if (isInGroup && i % PerGroup == 0)
                group = new Vector2(Chance(), Chance()) * (Square - GroupWidth);
            var root = new Vector2(Chance(), Chance());
            root = isInGroup ? group + root * GroupWidth : root * Square;
            var isLeaf = isInGroup ? i % PerGroup > 0 : i % 2 == 0;
            var colour = new Colour(i / (float)PerSquare, Chance(), Chance(), isLeaf ? 1 : 0).ToBytes();
            var turn = Chance() * MathF.Tau;
            if (isLeaf)
                AddLeaves(turn, isInGroup ? 0.13f : 0.36f);
            else
                AddPebble(turn);

            void Face(float looks, Vector3 a, Vector3 b, Vector3 c)
            {
                foreach (var corner in (ReadOnlySpan<Vector3>)[a, b, c])
                    made.Add(new MeshVertex { Position = corner, Normal = new Vector3(root.X, looks, root.Y), Colour = colour });
            }

            // Each folded along its middle. The height tells how far along a leaf a corner is.
            void AddLeaves(float turn, float broad)
            {
                for (var leaf = 0; leaf < Leaves; leaf++)
                {
                    var way = turn + (leaf + 0.5f * Chance()) * MathF.Tau / Leaves;
                    var length = 0.7f + 0.3f * Chance();
                    var tip = At(way, length, 1);
                    var foot = At(way, 0.12f, 0);
                    Face(way + 1.5f, foot, At(way + broad, length * 0.6f, 0.6f), tip);
                    Face(way - 1.5f, foot, At(way - broad, length * 0.6f, 0.6f), tip);
                }
            }

            void AddPebble(float turn)
            {
                Span<Vector3> foot = stackalloc Vector3[Sides];
                Span<Vector3> rim = stackalloc Vector3[Sides];
                var height = 0.35f + 0.25f * Chance();
                for (var side = 0; side < Sides; side++)
                {
                    var way = turn + (side + 0.5f * Chance()) * MathF.Tau / Sides;
                    var wide = 0.7f + 0.3f * Chance();
                    (foot[side], rim[side]) = (At(way, wide, -0.2f), At(way + 0.15f, wide * 0.66f, height * (0.75f + 0.25f * Chance())));
                }
                for (var side = 0; side < Sides; side++)
                {
                    var next = (side + 1) % Sides;
                    var looks = turn + (side + 0.75f) * MathF.Tau / Sides;
                    Face(looks, foot[side], foot[next], rim[side]);
                    Face(looks, rim[side], foot[next], rim[next]);
                }
                Face(Up, rim[0], rim[1], rim[2]);
                Face(Up, rim[0], rim[2], rim[3]);
            }
        }
        var mesh = new Mesh { Name = "strewn" };
        mesh.Set([.. made], [.. Enumerable.Range(0, made.Count).Select(i => (ushort)i)]);
        return mesh;

        float Chance() => (float)random.NextDouble();

        static Vector3 At(float way, float out_, float height) => new(MathF.Cos(way) * out_, height, MathF.Sin(way) * out_);
    }
}
