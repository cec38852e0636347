/*
 * Grows the low plants of a land that is half meadow and half wood, and counts how many squares of
 * 6 m hold at least one. Gathered in patches, the meadow's plants must leave many squares empty,
 * while the wood's reach nearly all.
 */
using System.Numerics;
using Engine;
using Engine.Pictures;

public class MeadowTests : ContentTest
{
    [Fact]
    public void Between_patches_of_low_plants_a_meadow_is_calm_but_a_wood_is_not()
    {
        const int squares = 20;
        Open(
            ("Tuft", """
                definition Model
                sway: 1
                shapes:
                  - { kind: Box, size: 0.2 0.4 0.2 }
                """),
            ("Land", """
                definition Terrain
                size: 240 120
                hills: 0
                rim: 0
                regions:
                  - { name: Meadow, at: [-60 0] }
                  - { name: Wood, at: [60 0], grass: 0.6 }
                plants:
                  - { models: [@Tuft], count: 2400, apart: 0.3, visible: 40 }
                """));
        var land = Assets.Load<Terrain>("Land")!;
        // Each half is 120 by 120 m, so 20 by 20 squares. Floor keeps -0.5 in square -1; a plain
        // cast would put it into 0, on the wood's side.
        var taken = land.plants[0].Grow(land, 0).Select(tuft => (X: (int)MathF.Floor(tuft.Position.X / 6), Z: (int)MathF.Floor(tuft.Position.Z / 6))).Distinct().ToList();
        Assert.InRange(taken.Count(square => square.X < 0), squares * squares * 0.2f, squares * squares * 0.65f);
        Assert.True(taken.Count(square => square.X >= 0) > squares * squares * 0.85f);
    }
}
