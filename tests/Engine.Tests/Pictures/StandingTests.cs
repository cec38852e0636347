/*
 * Checks how pieces and rocks meet the ground: what hovers on a slope is reported, a stone is sunk
 * until its underside is hidden, and a rock's sides do not turn inwards above a certain depth.
 * Each test opens its content as text, loads it by name and measures meshes against terrain
 * heights; Row writes the text for one row of pieces.
 */
using System.Numerics;
using Engine;
using Engine.Pictures;

public class StandingTests : ContentTest
{
    [Fact]
    public void The_content_check_names_upright_rows_that_hover_on_a_slope()
    {
        // Both rows run down the same mound and differ in their piece alone. With `at` as the
        // middle of a box, Low reaches 0.1 below its origin and Deep reaches 2.
        Open(
            ("Low", "definition Model\nshapes:\n  - { kind: Box, at: 0 0.9 0, size: 2 2 0.2 }"),
            ("Deep", "definition Model\nshapes:\n  - { kind: Box, at: 0 0 0, size: 2 4 0.2 }"),
            ("LowPiece", "template\n+ ModelView\n  model: @Low\n"),
            ("DeepPiece", "template\n+ ModelView\n  model: @Deep\n"),
            ("Hill", """
                definition Terrain
                size: 60 60
                hills: 0
                rim: 0
                shapes:
                  - { kind: Mound, at: [0 0], radius: 0, soft: 25, height: 12 }
                """),
            ("Place", string.Concat("template\n", Row("Hovering", "LowPiece"), Row("Rooted", "DeepPiece"))));
        // Exactly one message may come back, so naming Hovering also proves that Rooted passed.
        var named = Assert.Single(new StandingCheck().Check(Assets.Load<GameObject>("Place")!));
        Assert.StartsWith("'Hovering' hovers", named);
    }

    [Fact]
    public void A_stone_lies_so_deep_that_nobody_sees_its_underside()
    {
        Open(
            ("Stone", "definition Model\nshapes:\n  - { kind: Rock, breaks: 16, at: 0 1 0, size: 2 2 2 }"),
            ("Flat", "definition Terrain\nsize: 60 60\nhills: 0\nrim: 0"));
        var (mesh, ground) = (Assets.Load<Model>("Stone")!.Mesh, Assets.Load<Terrain>("Flat")!);
        var sunk = new BuriedFoot(mesh).FindGap(ground, Matrix4x4.Identity, Vector2.Zero);
        var undersides = mesh.Vertices[..mesh.VertexCount].Where(corner => corner.Normal.Y < -0.5f && corner.Position.Y < 0.5f).ToList();
        // Before sinking, some of these corners lie above the ground. Without this the next check
        // could pass with a gap of zero.
        Assert.Contains(undersides, corner => corner.Position.Y > 0);
        Assert.All(undersides, corner => Assert.InRange(corner.Position.Y - sunk, float.MinValue, ground.HeightAt(corner.Position.X, corner.Position.Z) + 0.01f));
    }

    [Theory]
    [InlineData("breaks: 16")]
    [InlineData("breaks: 12, isSplit: true")]
    [InlineData("breaks: 10, isSlab: true")]
    public void A_rock_that_comes_out_of_the_ground_gets_wider_as_far_down_as_a_slope_may_cut_it(string kind)
    {
        Open(("Stone", $"definition Model\nshapes:\n  - {{ kind: Rock, {kind}, at: 0.4 0.2 0, size: 2 1.6 1.8, turn: 14 30 -16 }}"));
        var mesh = Assets.Load<Model>("Stone")!.Mesh;
        for (var i = 0; i < mesh.IndexCount; i += 3)
        {
            var corners = mesh.Indices.AsSpan(i, 3).ToArray().Select(index => mesh.Vertices[index].Position).ToArray();
            var across = Vector3.Cross(corners[1] - corners[0], corners[2] - corners[0]);
            // The sign turns each normal away from the mesh's centre, so the result does not
            // depend on the order of the corners.
            var outward = across * MathF.Sign(Vector3.Dot(across, corners[0] - mesh.Centre));
            // A face may lean under by about one degree (sine 0.02). Triangles with a corner below
            // -0.6 are exempt, as they are deep enough to stay buried.
            Assert.True(corners.Max(corner => corner.Y) < -0.6f || outward.Y > -0.02f * outward.Length(), $"{outward} at {corners[0]}");
        }
    }

    private static string Row(string name, string piece) =>
        $"> {name}\n  + PieceRow\n    terrain: @Hill\n    piece: @{piece}\n    leans: no\n    way: [2 0, 12 0]\n";
}
