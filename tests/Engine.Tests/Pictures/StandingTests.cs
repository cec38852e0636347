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

    [Fact]
    public void The_content_check_names_a_fence_before_a_door_but_not_one_that_ends_at_the_house()
    {
        Open(
            ("House", "definition Model\nshapes:\n  - { kind: Box, at: 0 0 0, size: 6 4 6 }"),
            ("Post", "definition Model\nshapes:\n  - { kind: Box, at: 0 0 0, size: 2 4 0.2 }"),
            ("Fence", "template\n+ ModelView\n  model: @Post\n"),
            ("Hill", "definition Terrain\nsize: 60 60\nhills: 0\nrim: 0\nplaces: [@Yard]"),
            ("Yard", string.Concat("""
                template
                > Houses
                  + OnGround
                    terrain: @Hill
                  > Home
                    + Footing
                      doors: [0 3.5]
                    + ModelView
                      model: @House

                """, Row("Across", "Fence", "-8 3.5, 8 3.5"), Row("Beside", "Fence", "3 3, 15 3"))));
        var named = new StandingCheck().Check(Assets.Load<GameObject>("Yard")!).ToList();
        Assert.NotEmpty(named);
        Assert.All(named, line => Assert.StartsWith("'Across' stands before a door", line));
    }

    private static string Row(string name, string piece, string way = "2 0, 12 0") =>
        $"> {name}\n  + PieceRow\n    terrain: @Hill\n    piece: @{piece}\n    leans: no\n    way: [{way}]\n";
}
