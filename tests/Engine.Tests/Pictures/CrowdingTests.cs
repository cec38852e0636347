/*
 * Builds a small farm from text and expects the content check to name two of its six things. Place
 * writes the text of each thing, Open makes the definitions loadable, and CrowdingCheck then looks
 * at the terrain that lists the farm among its places.
 */
using Engine;
using Engine.Pictures;

public class CrowdingTests : ContentTest
{
    [Fact]
    public void The_content_check_names_what_stands_in_something_else_or_in_the_way()
    {
        Open(
            ("House", "definition Model\nshapes:\n  - { kind: Box, at: 0 1.5 0, size: 6 3 4 }"),
            ("Crate", "definition Model\nshapes:\n  - { kind: Box, at: 0 0.5 0, size: 1 1 1 }"),
            ("Meadow", """
                definition Terrain
                size: 60 60
                hills: 0
                rim: 0
                places: [@Farm]
                shapes:
                  - { kind: Path, at: [-25 0, 10 0], radius: 1.5 }
                """),
            ("Farm", string.Concat(
                "template\n+ OnGround\n  terrain: @Meadow\n",
                Place("AtItsEnd", "House", "12 0 0"),
                Place("AgainstIt", "Crate", "10 0 2.5"),
                Place("OnIt", "Crate", "12 3 0"),
                Place("Within", "Crate", "12 0 1.8"),
                Place("Across", "Crate", "-5 0 0.4"),
                Place("Beside", "Crate", "-5 0 2"))));
        // The house covers z from -2 to 2. Within begins at 1.3 and is named, AgainstIt begins at
        // 2 and merely touches. Likewise the path is 1.5 wide to each side, where Beside begins.
        Assert.Equal(["'Within' stands in 'AtItsEnd' at 12 2", "'Across' stands in the way of whoever walks at -5 0"],
            new CrowdingCheck().Check(Assets.Load<Terrain>("Meadow")!));
    }

    private static string Place(string name, string model, string at) => $"> {name}\n  at: {at}\n  + ModelView\n    model: @{model}\n";
}
