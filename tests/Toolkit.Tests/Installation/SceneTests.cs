using Engine.Devices;
using Engine.Space;
using Engine.Widgets;

public class SceneTests : EngineTest
{
    [Theory]
    [InlineData(TriggerBehaviour.WhenEnter, 3, "", true, false)]
    [InlineData(TriggerBehaviour.WhenEnter, 9, "guest", true, false)]
    [InlineData(TriggerBehaviour.WhenEnter, 9, "", false, false)]
    [InlineData(TriggerBehaviour.WhenOutOfArea, 3, "", false, true)]
    public void DoorsOpenForGuests(TriggerBehaviour behaviour, int layer, string tag, bool opensInside, bool opensAfter)
    {
        var door = new GameObject("Door");
        door.SetActive(false);
        var area = new GameObject("Area");
        area.Add<BoxCollider>().IsTrigger = true;
        var trigger = area.Add<AreaTrigger>();
        (trigger.behaviour, trigger.interestLayer, trigger.interestTag) = (behaviour, layer, tag);
        (trigger.target, trigger.isOnTarget) = (door, true);
        var guest = new GameObject("Guest") { Layer = 3, Tag = "guest" };
        guest.Transform.Position = new Vector3(5, 0, 0);
        guest.Add<BoxCollider>();
        Step(2);
        guest.Transform.Position = default;
        Step(3);
        Assert.Equal(opensInside, door.ActiveSelf);
        door.SetActive(false);
        guest.Transform.Position = new Vector3(5, 0, 0);
        Step(3);
        Assert.Equal(opensAfter, door.ActiveSelf);
    }

    [Fact]
    public void TriggersActOnWhatTheyAreSetTo()
    {
        var guest = new GameObject("Guest") { Layer = 3 }.Add<BoxCollider>();
        var lamp = new GameObject("Lamp").Add<Lamp>();
        var own = guest.Add<Lamp>();

        var flat = Make<AreaTrigger2D>();
        flat.interestTargets = [];
        flat.PullTrigger(guest);
        Assert.Equal((0, 1), (lamp.Lit, own.Lit));
        var trigger = Make<AreaTrigger>();
        trigger.PullTrigger(guest);
        Assert.Equal((1, 1), (lamp.Lit, own.Lit));
        trigger.interestTargets = [];
        trigger.PullTrigger(guest);
        Assert.Equal(1, lamp.Lit);

        trigger.interestTargets = null;
        trigger.type = TriggerType.ChangeAnimationState;
        trigger.PullTrigger(guest);
        Assert.False(trigger.Exists()); // it had no number to set

        T Make<T>() where T : AreaTrigger, new()
        {
            var made = new GameObject("Area").Add<T>();
            (made.type, made.keyName, made.interestLayer, made.target) = (TriggerType.CallTargetFunction, nameof(Lamp.Light), 3, lamp.GameObject);
            return made;
        }
    }

    [Fact]
    public void TilesFleeFromThePointerAndComeBack()
    {
        Screen.Report(1920, 1080);
        var plane = new GameObject("Plane").Add<SplitPlane>();
        Assert.Equal((new Vector2(12, 12), new Vector2(24, 12)), (plane.MarkPositions[0], plane.MarkPositions[1]));
        var rest = plane.Corners.ToArray();
        Mouse.MoveTo(new Vector2(-2000, -2000));
        Step(5);
        Assert.Equal(rest, plane.Corners.ToArray());
        Mouse.MoveTo(new Vector2(18, 12)); // between the first two
        Step(10);
        Assert.True(plane.Corners[0].X < rest[0].X && plane.Corners[1].X > rest[1].X);
        Assert.Equal(rest[^1], plane.Corners[^1]);
        Mouse.MoveTo(new Vector2(-2000, -2000));
        Step(200);
        Assert.Equal(rest[0].X, plane.Corners[0].X, 1e-4f);
        Screen.Report(1280, 720);
    }

    [Fact]
    public void OneFilmFadesIntoTheNext()
    {
        // One pixel, red for half a second and then blue.
        var film = new VideoClip([
            .. "GIF89a"u8, 1, 0, 1, 0, 0x80, 0, 0, 255, 0, 0, 0, 0, 255,
            0x21, 0xF9, 4, 0, 50, 0, 0, 0, 0x2C, 0, 0, 0, 0, 1, 0, 1, 0, 0, 2, 2, 0x44, 1, 0,
            0x21, 0xF9, 4, 0, 50, 0, 0, 0, 0x2C, 0, 0, 0, 0, 1, 0, 1, 0, 0, 2, 2, 0x4C, 1, 0, 0x3B]);
        Assert.Equal(1, film.Length, 0.001f);
        var template = new GameObject("Template").Add<VideoPlayer>();
        var videos = new GameObject("Videos").Add<VideoManager>();
        videos.videoPlayerTemplate = template;
        var (first, second) = (RectTransform.Make("First").Add<RawImage>(), RectTransform.Make("Second").Add<RawImage>());
        Step();
        videos.PlayVideo(film, first, isLoop: true);
        Assert.Equal(255, first.Texture!.Pixels[0]);
        Step(11);
        Assert.Equal([0, 0, 255, 255], first.Texture.Pixels);

        videos.PlayVideo(film, second, isLoop: false);
        videos.PlayVideo(film, second, isLoop: false);
        Assert.Equal((true, 2), (videos.IsPlaying, videos.SourceCount)); // without images to fade the old one is free at once
        (videos.presentImage, videos.nextImage) = (second, first);
        videos.PlayVideo(film, first, isLoop: true);
        Step(10);
        Assert.Equal(0.5f, second.Colour.A, 0.1f);
        Step(12);
        Assert.Equal((Colour.Clear, Colour.White), (second.Colour, first.Colour));
        videos.Stop();
        Assert.False(videos.IsPlaying);
    }

    private sealed class Lamp : Component
    {
        public int Lit { get; private set; }

        public void Light() => Lit++;
    }
}
