/// <summary>
/// Feeds a hero with look, zoom and move input and checks where its body, model and camera end up.
/// The constructor hangs a model and a camera under one root object and passes their transforms to
/// Init, which has to come before any input. Each test then calls the hero's input methods and
/// reads the outcome from the transforms in parts.
/// </summary>
public class ThirdPersonTests : EngineTest
{
    private readonly BasePhysicalData parts;
    private readonly Hero hero = new() { IsMobile = true };

    public ThirdPersonTests()
    {
        var root = new GameObject("Hero");
        var camera = new GameObject("Camera", root);
        var follower = camera.Add<Brevant.FollowCamera>();
        (follower.offsetPosition, follower.offsetFocus) = (new Vector3(0, 1, -4), new Vector3(0, 1, 0));
        parts = new BasePhysicalData
        {
            BaseTransform = root.Transform,
            ModelTransform = new GameObject("Model", root).Transform,
            MainCameraTransform = camera.Transform,
            MoveSpeed = 2,
        };
        hero.Init(parts);
    }

    /// <summary>
    /// Ten units of mouse give 20 degrees. At that factor 0.005 would give 0.01, which two decimals
    /// would still show, so the first row proves that such a tiny movement is ignored.
    /// </summary>
    [Theory]
    [InlineData(0.005f, 0)]
    [InlineData(10, 20)]
    public void TheCameraSwingsRoundAModelThatKeepsItsFacing(float mouse, float angle)
    {
        hero.CameraRotation(new Vector2(mouse, 0));
        Assert.Equal(angle, parts.BaseTransform.Euler.Y, 2);
        // The model is a child of the turning root, so it faces 0 only if it is turned back by the
        // same angle.
        Assert.Equal(0, Angles.Difference(0, parts.ModelTransform.Euler.Y), 2);
    }

    [Fact]
    public void ItLooksAtItsFocusFromAnyAngleAndDistance()
    {
        Step();
        hero.CameraRotation(new Vector2(0, -100));
        // Far more zooming than the range allows, so the distance must stop at its lower limit.
        for (var i = 0; i < 50; i++)
            hero.Zoom(-1);
        var camera = parts.MainCameraTransform;
        var way = new Vector3(0, 1, 0) - camera.Position;
        Assert.Equal(1, way.Length(), 3); // a quarter of 4
        Assert.Equal(0, Angles.Between(way, camera.Forward), 0.1f);
        // Dropping Y gives the level direction, so this angle is the camera's pitch: the input of
        // -100 is held at 80.
        Assert.Equal(80, Angles.Between(way, way with { Y = 0 }), 0.1f);
    }

    [Fact]
    public void WithoutEyesTheFirstPersonLooksFromTheFocus()
    {
        hero.OnChangeView();
        hero.CameraRotation(new Vector2(5, 5));
        Assert.Equal(0, Vector3.Distance(new Vector3(0, 1, 0), parts.MainCameraTransform.Position), 3);
    }

    [Fact]
    public void InputsAddUpAndMustBeGivenAgain()
    {
        hero.OnForward();
        hero.OnRight();
        hero.Process(0.1f); // begins to run
        hero.OnForward();
        hero.OnRight();
        hero.Process(0.5f);
        var place = parts.BaseTransform.Position;
        // A speed of 2 for 0.5 seconds makes 1. The diagonal is normalised, or the length would be
        // about 1.41.
        Assert.Equal(1, place.Length(), 3);
        Assert.Equal(place.X, place.Z, 3);
        // No direction was given since the last call, so the hero stands still and turns idle.
        hero.Process(0.5f);
        Assert.Equal((place, CharacterMoveState.Idle), (parts.BaseTransform.Position, hero.State));
    }

    private sealed class Hero : Player3psController;
}
