/*
 * Checks how a camera turns places into pixels, leaves out layers by distance and is chosen as the
 * main one. The first test sends one place through WorldToScreen and back by both ScreenToWorld
 * and ScreenToRay, in either kind of view. The others set up cameras by hand and ask for the
 * answer directly.
 */
using System.Numerics;
using Engine;
using Engine.Devices;
using Engine.Pictures;

public sealed class CameraTests : EngineTest
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Pixels_and_places_match(bool isOrthographic)
    {
        var camera = new GameObject("Camera").Add<Camera>();
        camera.IsOrthographic = isOrthographic;
        camera.Transform.SetPose(new Vector3(3, 2, -5), Angles.FromEuler(15, 40, 0));
        var place = camera.Transform.ToWorld(new Vector3(0.7f, 0.4f, 6));

        var pixel = camera.WorldToScreen(place);
        Assert.Equal(6, pixel.Z, 0.001f);
        Assert.True(pixel.X > Screen.Width / 2 && pixel.Y > Screen.Height / 2, "right and up on the screen, too");
        Assert.True(Vector3.Distance(place, camera.ScreenToWorld(pixel)) < 0.001f);

        camera.ScreenToRay(new Vector2(pixel.X, pixel.Y), out var origin, out var direction);
        // A ray has no depth, so the place is projected onto it; what is left is how far the ray
        // misses.
        var along = Vector3.Dot(place - origin, direction);
        Assert.True(Vector3.Distance(place, origin + direction * along) < 0.002f);
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(true, true)]
    public void What_is_far_off_to_the_side_is_only_too_far_for_round_layers(bool isRound, bool isBeyond)
    {
        var camera = new GameObject("Camera").Add<Camera>();
        (camera.LayerDistances, camera.HasRoundLayers) = (new float[32], isRound);
        camera.LayerDistances[8] = 35;
        // This place is 39 m away but 30 m deep: less its radius of 1 it passes the limit of 35
        // when measured round.
        Assert.Equal(isBeyond, camera.IsBeyondLayer(8, new Vector3(25, 0, 30), 1));
        Assert.True(camera.IsBeyondLayer(8, new Vector3(0, 0, 37), 1));
        // Layer 9 still has distance 0, which sets no limit.
        Assert.False(camera.IsBeyondLayer(9, new Vector3(0, 0, 37), 1));
    }

    [Fact]
    public void The_main_camera_is_the_first_that_draws_to_the_screen()
    {
        var map = new GameObject("Map").Add<Camera>();
        map.Target = new CameraTexture(8, 8);
        var late = new GameObject("Late").Add<Camera>();
        late.Order = 5;
        var early = new GameObject("Early").Add<Camera>();
        // Map was made first but draws to a texture, and Late's order of 5 puts it behind Early.
        Assert.Same(early, Camera.Main);
        early.GameObject.SetActive(false);
        Assert.Same(late, Camera.Main);
    }
}
