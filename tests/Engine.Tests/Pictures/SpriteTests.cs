/*
 * Checks how a sprite's texture offset wraps around. One sprite is drawn by stepping the engine
 * once, and TextureAt then reads the overlay's vertices back to find the texture point shown at a
 * fixed spot.
 */
using System.Numerics;
using Engine;
using Engine.Pictures;

public class SpriteTests : EngineTest
{
    /// <summary>
    /// Without an offset the spot shows column 0.1 and row 0.8. x is added, y is subtracted and
    /// whole turns drop out: 0.8 - 10.9 = -10.1 gives 0.9.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0.1f, 0.8f)]
    [InlineData(0.25f, 0.5f, 0.35f, 0.3f)]
    [InlineData(-0.25f, 10.9f, 0.85f, 0.9f)]
    public void A_picture_that_leaves_on_one_side_comes_back_on_the_other(float x, float y, float column, float row)
    {
        var sprite = new GameObject("water").Add<SpriteView>();
        (sprite.Texture, sprite.Size, sprite.Offset) = (new Texture(8, 8), new Vector2(4, 2), new Vector2(x, y));
        Step();
        var found = TextureAt(Overlay.Lists.Single(), new Vector2(-1.6f, -0.6f)); // a tenth from the left, a fifth from below
        Assert.Equal(column, found.X, 0.001f);
        Assert.Equal(row, found.Y, 0.001f);
    }

    private static Vector2 TextureAt(DrawList list, Vector2 point)
    {
        // Vertices come in fours, with i and i + 2 at opposite corners. The half-open range gives
        // an edge shared by two quads to one of them.
        for (var i = 0; i < list.Vertices.Length; i += 4)
        {
            var (low, high) = (list.Vertices[i], list.Vertices[i + 2]);
            var share = (point - low.Position) / (high.Position - low.Position);
            if (share is { X: >= 0 and < 1, Y: >= 0 and < 1 })
                return low.TexturePoint + share * (high.TexturePoint - low.TexturePoint);
        }
        throw new InvalidOperationException("nothing is drawn there");
    }
}
