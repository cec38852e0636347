using System.Numerics;
using Engine.Widgets;

public class LampLightTests
{
    private const int Size = 60;
    private const float Scale = 20; // pixels a metre

    [Fact]
    public void What_stands_before_a_wall_throws_a_shadow_onto_it_and_far_places_are_dim()
    {
        var (shades, depths) = (new Vector3[Size * Size], new float[Size * Size]);
        Array.Fill(shades, Vector3.One);
        Array.Fill(depths, 40);
        for (var y = 25; y < 35; y++)
            depths.AsSpan(y * Size + 16, 4).Fill(34); // a post on the left side, before the wall
        depths[0] = float.MaxValue;
        LampLight.Shade(shades, depths, Size, Size, new Vector3(30, 30, 30), Scale);
        var (shaded, free) = (At(12, 30), At(48, 30)); // as far from the lamp on either side
        Assert.True(shaded < free * 0.7f, $"{shaded} beside the post, {free} without one");
        Assert.True(At(57, 57) < free, "the corner is as bright as the middle");
        Assert.Equal(Vector3.One, shades[0]); // nothing is there

        float At(int x, int y) => shades[y * Size + x].X;
    }
}
