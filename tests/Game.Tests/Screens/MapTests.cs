/*
 * Checks geometry and key navigation of the interface in small scenes built by hand. Make hangs
 * widgets below one canvas, and Step lets their components update before positions or focus are
 * read. The tests for a press on the map and for bending call static functions directly and need
 * no step.
 */
using Brevant;
using Engine.Widgets;

namespace Screens;

public class MapTests : GameTest
{
    /// <summary>
    /// The test runner creates a new instance for each test, so no test finds the widgets of
    /// another below this canvas.
    /// </summary>
    private readonly GameObject screen = Canvas.Make("screen").GameObject;

    [Fact]
    public void A_marker_stands_where_its_bearer_does_and_turns_with_him()
    {
        var bearer = new GameObject("bearer");
        bearer.Transform.Position = new Vector3(80, 3, 40);
        bearer.Transform.Euler = new Vector3(0, 90, 0);
        var picture = Make("picture").Add<Image>();
        picture.Rect.Size = new Vector2(256, 128);
        var marker = (RectTransform)Make("marker").Transform;
        var map = Make("map").Add<UIMinimapRenderer>();
        (map.imageMinimap, map.playingCharacterMarker) = (picture, marker);
        (map.isTestMode, map.testingPlayingCharacterTransform) = (true, bearer.Transform);
        // The picture measures 256 by 128 and the land 512 by 1024, which gives scales of 0.5 and
        // 0.125. The expected marker uses 0.125 for both axes: 80 becomes 10 and 40 becomes 5,
        // while the height of 3 plays no part.
        map.testingMapInfo = new MapInfo { minimapBoundsWidth = 512, minimapBoundsLength = 1024 };
        Step();
        Assert.Equal(new Vector3(10, 5, 0), marker.LocalPosition);
        // A turn of 90 degrees about the upright axis appears as -90 about Z in the flat picture.
        // Comparing by difference accepts 270 as the same angle.
        Assert.Equal(0, Angles.Difference(-90, marker.LocalEuler.Z), 0.01f);
        Assert.Equal(Vector3.Zero, picture.Transform.LocalPosition);
        map.mode = UIMinimapRenderer.Mode.FollowPlayingCharacter;
        Step();
        // In this mode the picture moves by the marker's offset with its sign reversed, so 10 and
        // 5 become -10 and -5.
        Assert.Equal(new Vector3(-10, -5, 0), picture.Transform.LocalPosition);
        map.testingMapInfo = null;
        Step();
        Assert.False(picture.GameObject.ActiveSelf);
    }

    /// <summary>
    /// 400 pixels span the longer side of 44, so a pixel is 0.11: 100 gives 11, and -50 gives 17 -
    /// 5.5 = 11.5. In the last row 200 would give 17 + 22 = 39, but the land ends at 17 + 16 = 33.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0, 17)]
    [InlineData(100, -50, 11, 11.5f)]
    [InlineData(-200, 200, -22, 33)]
    public void A_press_on_a_flat_map_is_a_place_on_it(float x, float y, float atX, float atY)
    {
        var meadow = new MapInfo { minimapPosition = new Vector3(0, 17, 0), minimapBoundsWidth = 44, minimapBoundsLength = 32 };
        Assert.Equal(new Vector3(atX, atY, 0), CameraMapNavigator.FindFlatPlace(new Rectangle(-200, -200, 400, 400), new Vector2(x, y), meadow));
    }

    /// <summary>
    /// Angles above 180 count as negative: 300 is -60 and stops at -30, which is 330, while 340 is
    /// -20 and stays. 180 itself goes to the negative side. With a limit of 0 the pitch isn't
    /// bounded, so 200 remains 200.
    /// </summary>
    [Theory]
    [InlineData(10, 45, 30, 30)]
    [InlineData(10, 300, 30, 330)]
    [InlineData(10, 340, 30, 340)]
    [InlineData(10, 180, 30, 330)]
    [InlineData(0, 10, 30, 10)]
    [InlineData(0, 200, 0, 200)]
    public void Nobody_bends_further_than_he_can(float damping, float pitch, float most, float bent)
    {
        var turn = CharacterPitchIK.CalculatePitchRotation(pitch, 1, Quaternion.Identity, CharacterPitchIK.Axis.Z, default, false, damping, most);
        Assert.Equal(0, Angles.Between(turn, Angles.FromEuler(0, 0, bent)), 0.1f);
    }

    [Fact]
    public void Keys_lead_through_a_group_and_round_its_end()
    {
        var group = Make("group").Add<NavigationGroup>();
        group.WrapsAround = true;
        var buttons = new Button[3];
        for (var i = 0; i < buttons.Length; i++)
        {
            var made = RectTransform.Make($"{i}", group.GameObject);
            ((RectTransform)made.Transform).AnchoredPosition = new Vector2(0, -150 * i);
            buttons[i] = made.Add<Button>();
            // Only up and down are left to it, which is why a move to the left finds nothing
            // further on.
            made.Add<NavigationChild>().horizontal = false;
        }
        Step(2);
        Assert.Same(buttons[1], buttons[0].FindNext(MoveDirection.Down));
        Assert.Same(buttons[0], buttons[2].FindNext(MoveDirection.Down));
        Assert.Null(buttons[1].FindNext(MoveDirection.Left));
        group.Select();
        Step(5);
        Assert.Same(buttons[0].GameObject, Focus.Current);
        buttons[1].TakeFocus();
        Step();
        // The focused button is destroyed. The focus has to pass to the one behind it, or keys
        // would lead nowhere.
        buttons[1].GameObject.Destroy();
        Step(5);
        Assert.Same(buttons[2].GameObject, Focus.Current);
    }

    private GameObject Make(string name) => RectTransform.Make(name, screen);
}
