using Engine;
using Engine.Pictures;

public class StandingTests : ContentTest
{
    [Fact]
    public void The_content_check_names_upright_rows_that_hover_on_a_slope()
    {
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
        var named = Assert.Single(new StandingCheck().Check(Assets.Load<GameObject>("Place")!));
        Assert.StartsWith("'Hovering' hovers", named);
    }

    private static string Row(string name, string piece) =>
        $"> {name}\n  + PieceRow\n    terrain: @Hill\n    piece: @{piece}\n    leans: no\n    way: [2 0, 12 0]\n";
}
