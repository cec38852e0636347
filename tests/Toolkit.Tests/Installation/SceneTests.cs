/*
 * Checks scene components in a running engine: area triggers, a plane of tiles that avoids the
 * mouse, and a manager that plays and fades films. The tests build their objects in code, advance
 * frames with Step and read the resulting state. Films load in the background, so those tests wait
 * for pixels to change instead of counting frames alone.
 */
using Engine.Devices;
using Engine.Films;
using Engine.Pictures;
using Engine.Space;
using Engine.Storage;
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
        // The guest matches by layer or by tag: with layer 9 the tag alone opens the door, and
        // without a tag nothing does.
        var guest = new GameObject("Guest") { Layer = 3, Tag = "guest" };
        guest.Transform.Position = new Vector3(5, 0, 0);
        guest.Add<BoxCollider>();
        Step(2);
        // Moves the guest from x 5 onto the area at the origin. The following steps let the
        // physics notice the contact.
        guest.Transform.Position = default;
        Step(3);
        Assert.Equal(opensInside, door.ActiveSelf);
        // Closed again, so that the last check shows only what leaving the area did.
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
        // With an empty list the function is called on the guest's own lamp, not on the target.
        flat.interestTargets = [];
        flat.PullTrigger(guest);
        Assert.Equal((0, 1), (lamp.Lit, own.Lit));
        var trigger = Make<AreaTrigger>();
        trigger.PullTrigger(guest);
        Assert.Equal((1, 1), (lamp.Lit, own.Lit));
        // An empty list, unlike null, keeps the call from the target: its count stays at 1.
        trigger.interestTargets = [];
        trigger.PullTrigger(guest);
        Assert.Equal(1, lamp.Lit);

        trigger.interestTargets = null;
        trigger.type = TriggerType.ChangeAnimationState;
        trigger.PullTrigger(guest);
        Assert.False(trigger.Exists()); // it had no number to set

        // Makes a trigger that calls Light on the shared lamp by name. PullTrigger can then be
        // called directly, without physics.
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
        // A copy, to compare with the corners after they have moved.
        var rest = plane.Corners.ToArray();
        Mouse.MoveTo(new Vector2(-2000, -2000));
        Step(5);
        Assert.Equal(rest, plane.Corners.ToArray());
        // x 18 is midway between the marks at 12 and 24, so the first tile must go left and the
        // second right, while the last is too far away to move.
        Mouse.MoveTo(new Vector2(18, 12)); // between the first two
        Step(10);
        Assert.True(plane.Corners[0].X < rest[0].X && plane.Corners[1].X > rest[1].X);
        Assert.Equal(rest[^1], plane.Corners[^1]);
        Mouse.MoveTo(new Vector2(-2000, -2000));
        Step(200);
        Assert.Equal(rest[0].X, plane.Corners[0].X, 1e-4f);
        // The screen size is static and outlives this test.
        Screen.Report(1280, 720);
    }

    [Fact]
    public void OneFilmFadesIntoTheNext()
    {
        var film = new VideoClip(MakeFilm());
        var videos = MakeManager();
        var (first, second) = (RectTransform.Make("First").Add<RawImage>(), RectTransform.Make("Second").Add<RawImage>());
        videos.PlayVideo(film, first, isLoop: true);
        // Seeing red first and blue afterwards proves that the film runs on and does not just show
        // its first frame.
        Await(() => first.Texture!.Pixels[0] > 200);
        Await(() => first.Texture!.Pixels[2] > 200);

        videos.PlayVideo(film, second, isLoop: false);
        videos.PlayVideo(film, second, isLoop: true);
        Assert.Equal((true, 2), (videos.IsPlaying, videos.SourceCount)); // without images to fade the old one is free at once
        (videos.presentImage, videos.nextImage) = (second, first);
        videos.PlayVideo(film, first, isLoop: true);
        // Ten frames bring the old image to about half its opacity, and twelve more carry the fade
        // past its end.
        Step(10);
        Assert.Equal(0.5f, second.Colour.A, 0.1f);
        Step(12);
        Assert.Equal((Colour.Clear, Colour.White), (second.Colour, first.Colour));
        videos.Stop();
        Assert.False(videos.IsPlaying);
    }

    [Fact]
    public void TheLastWishHolds()
    {
        var videos = MakeManager();
        var wall = new GameObject("Wall").Add<MeshView>();
        videos.PlayVideo("slow.mp4", 8, 8, wall, isLoop: true);
        // Overtakes the request for slow.mp4. The width of 16 below shows that the later one won.
        videos.PlayVideo(MakeFilm(), 16, 16, wall, isLoop: true);
        Await(() => wall.Texture!.Pixels[3] > 0);
        Assert.Equal(16, wall.Texture!.Width);
        videos.PlayVideo(MakeFilm(), 4, 4, wall, isLoop: true);
        videos.Stop();
        // Gives the cancelled load at least half a second of real time to finish, so that a late
        // result would show up as a playing film or a visible pixel.
        for (var i = 0; i < 50; i++)
        {
            Step();
            Thread.Sleep(10);
        }
        Assert.Equal((false, 0), (videos.IsPlaying, wall.Texture.Pixels[3]));
    }

    private static VideoManager MakeManager()
    {
        var videos = new GameObject("Videos").Add<VideoManager>();
        // Set before the first step, so that the manager finds its template when it starts to run.
        videos.videoPlayerTemplate = new GameObject("Template").Add<VideoPlayer>();
        Step();
        return videos;
    }

    // One pixel, red for half a second and then blue.
    private static string MakeFilm()
    {
        // The folder may not exist yet. Repeated calls write the same file and return the same
        // path.
        Directory.CreateDirectory(AppFolders.Data);
        var file = Path.Combine(AppFolders.Data, "film.gif");
        File.WriteAllBytes(file, [
            .. "GIF89a"u8, 1, 0, 1, 0, 0x80, 0, 0, 255, 0, 0, 0, 0, 255,
            0x21, 0xF9, 4, 0, 50, 0, 0, 0, 0x2C, 0, 0, 0, 0, 1, 0, 1, 0, 0, 2, 2, 0x44, 1, 0,
            0x21, 0xF9, 4, 0, 50, 0, 0, 0, 0x2C, 0, 0, 0, 0, 1, 0, 1, 0, 0, 2, 2, 0x4C, 1, 0, 0x3B]);
        return file;
    }

    private sealed class Lamp : Component
    {
        public int Lit { get; private set; }

        public void Light() => Lit++;
    }
}
