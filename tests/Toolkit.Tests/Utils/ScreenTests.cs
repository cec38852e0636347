/*
 * Checks what depends on the screen and its pictures: canvas and camera fitting, pointer hiding,
 * the frame rate label, capture and recording, atlas editing and QR codes. Step advances the
 * engine by frames, and results are read after it. Screen, Mouse and ScreenPicture.Read are static
 * and outlive a test's own objects, so the tests that replace the screen size or the picture
 * source set them again at the end.
 */
using Engine.Devices;
using Engine.Pictures;
using Engine.Widgets;

public class ScreenTests : EngineTest
{
    /// <summary>
    /// The switch lies at 16:9. 1400 by 800 is 1.75, just narrower, so width decides and the canvas
    /// is 1280 units wide. From 1920 by 1080 on, height decides: 2000 by 1000 gives 720 * 2 = 1440
    /// units.
    /// </summary>
    [Theory]
    [InlineData(1024, 768, 0, 68.5f, 1280)]
    [InlineData(1400, 800, 0, 68.5f, 1280)]
    [InlineData(1920, 1080, 1, 60, 1280)]
    [InlineData(2000, 1000, 1, 60, 1440)]
    public void CanvasesFitTheScreen(int width, int height, float match, float angle, float units)
    {
        var camera = new GameObject("Camera").Add<Camera>();
        var sensor = camera.Add<CameraSensor>();
        var canvas = Canvas.Make("Canvas");
        canvas.Add<CanvasFixer>();
        Screen.Report(width, height);
        Step();
        Assert.Equal((match, angle), (canvas.Match, sensor.FieldOfView));
        Assert.Equal(units, ((RectTransform)canvas.Transform).Width, 0.1f);
        // Turns the vertical field of view into the horizontal one; dividing by 360 halves the
        // angle and the tangent scales with the aspect.
        var across = 2 * MathF.Atan(MathF.Tan(camera.FieldOfView * MathF.PI / 360) * camera.Aspect) * 180 / MathF.PI;
        var sensorAcross = 2 * MathF.Atan(MathF.Tan(angle * MathF.PI / 360) * 1.5f) * 180 / MathF.PI;
        // Narrow screens keep the horizontal view of a 1.5 wide sensor, about 91.2 degrees for
        // 68.5; wide ones keep the vertical angle.
        Assert.Equal(match == 0 ? sensorAcross : angle, match == 0 ? across : camera.FieldOfView, 0.01f);

        Mouse.MoveTo(new Vector2(width, height) / 2);
        Step();
        Assert.Equal(Vector2.Zero, FixedMousePosition.Get(new ScreenSize(1280, 720)));
        Mouse.MoveTo(new Vector2(width, height));
        Step();
        // The origin is the screen's centre, so the right edge is half the canvas width, for
        // example 720 of 1440 units.
        Assert.Equal(units / 2, FixedMousePosition.Get(new ScreenSize(1280, 720)).X, 1f);
        Screen.Report(1280, 720);
    }

    [Fact]
    public void ARestingPointerHides()
    {
        Mouse.MoveTo(new(5, 5));
        for (var i = 0; i < 20; i++)
            Advance();
        // A move of one unit restarts the wait. Without that, the frames already rested would hide
        // the pointer during the next twenty.
        Mouse.MoveTo(new(5, 6));
        for (var i = 0; i < 20; i++)
            Advance();
        Assert.True(Mouse.IsPointerVisible);
        Advance();
        Advance();
        Assert.False(Mouse.IsPointerVisible);
        Mouse.MoveTo(new(9, 9));
        Advance();
        // Movement alone does not bring a hidden pointer back; the button press below does.
        Assert.False(Mouse.IsPointerVisible);
        Mouse.Set(MouseButton.Left, true);
        for (var i = 0; i < 4; i++)
        {
            Advance();
            Assert.True(Mouse.IsPointerVisible); // without flickering
        }

        static void Advance()
        {
            Step();
            AutoHideCursor.Process();
        }
    }

    [Theory]
    [InlineData(0.02, "50")]
    [InlineData(1 / 60.0, "59")]
    public void PicturesAreCounted(double seconds, string shown)
    {
        var label = RectTransform.Make("Speed").Add<Label>();
        label.Add<DisplayFps>();
        // The thirteenth step fills the label in both cases, though 13 steps of 1/60 last less
        // than 12 of 0.02, so frames are counted rather than time.
        Step(12, seconds);
        Assert.Equal("", label.Text);
        Step(1, seconds);
        Assert.Equal(shown, label.Text);
    }

    [Fact]
    public void PartsOfTheScreenAreKept()
    {
        var drawn = 0;
        ScreenPicture.Read = () =>
        {
            var screen = new Texture(10, 10);
            // Red holds the pixel's index, row * 10 + column, which lets the assertions tell where
            // a pixel came from.
            screen.SetColours([.. Enumerable.Range(0, 100).Select(i => Colour.FromBytes((byte)i, (byte)drawn, 0, 9))]);
            return screen;
        };
        try
        {
            // Fractions are cut off: column 2, row 3, two by two, which gives indices 32, 33, 42
            // and 43.
            var part = MyScreenCapture.GetCaptureScreen(new Rectangle(2.7f, 3.2f, 2.9f, 2.5f)).GetColours();
            Assert.Equal([32, 33, 42, 43], part.Select(colour => (int)(colour.ToBytes() & 255)));
            // The source alpha is 9 of 255, so the capture must make the pixels opaque itself.
            Assert.All(part, colour => Assert.Equal(1, colour.A));
            // Only the first pixel of this part lies on the screen; those beyond its edge come out
            // black.
            Assert.Equal(Colour.Black, MyScreenCapture.GetCaptureScreen(new Rectangle(9, 9, 2, 2)).GetColours()[3]);

            var recorder = new GameObject("Recorder").Add<ScreenRecorder>();
            var completed = 0;
            for (var recording = 0; recording < 2; recording++)
            {
                recorder.Record(10, new Rectangle(0, 0, 1, 1), 1, () => completed++);
                // Seventy steps last about 1.17 seconds, enough for a recording of one second to
                // end by itself.
                for (var i = 0; i < 70; i++)
                {
                    drawn++;
                    Step(seconds: 1 / 60.0);
                }
                // The second round would hold twenty or more if Frames were not emptied between
                // recordings.
                Assert.InRange(recorder.Frames.Count, 10, 11);
            }
            Assert.Equal((2, false), (completed, recorder.IsRecording));
        }
        finally
        {
            ScreenPicture.Read = null;
        }
    }

    [Fact]
    public void AtlasesTakeOtherPictures()
    {
        var atlas = new SpineDynamicTexture { blankColor = new Colour(0, 0, 1) };
        // Mixes line endings with and without spaces after commas, a line that is not bounds, and
        // a last piece with no bounds.
        atlas.Read("page.png\r\nsize: 4,4\r\nhat\r\nbounds: 2, 1,9,9\r\nrotate: true\r\nboot\r\nbounds:4,0,2,2\r\nbare");
        Assert.Equal(("page.png", 3), (atlas.Name, atlas.PieceData.Count));
        Assert.Equal(new Rectangle(2, 1, 9, 9), atlas.PieceData["hat"].Bound);
        Assert.Equal(default, atlas.PieceData["bare"].Bound);

        var hat = new Texture(2, 1);
        // The clear pixel shows that Modify writes blankColor where the new picture is
        // transparent.
        hat.SetColours([new Colour(1, 0, 0), Colour.Clear]);
        var before = new Texture(4, 4);
        var after = atlas.Modify(before, "hat", hat).GetColours();
        // One pixel to the left of its place and one below it, counted from the top.
        Assert.Equal((new Colour(1, 0, 0), atlas.blankColor), (after[1 + 4], after[2 + 4]));
        // The bound of 9 by 9 runs past the page, yet only the two pixels of the picture are
        // painted.
        Assert.Equal(2, after.Count(colour => colour.A > 0));
        Assert.All(before.Pixels, part => Assert.Equal(0, part));
        Assert.Throws<KeyNotFoundException>(() => atlas.Modify(before, "glove", hat));
    }

    [Fact]
    public void CodesHaveTheirThreeCorners()
    {
        var code = QRCodeHelper.GenerateQRTexture2D("https://example.com");
        var colours = code.GetColours();
        var last = code.Width - 1;
        Assert.Equal(Colour.White, colours[0]);
        Assert.Equal(Colour.Black, colours[4 * code.Width + 4]);
        Assert.Equal(Colour.Black, colours[(last - 4) * code.Width + 4]);
        // QR codes carry finder patterns in three corners. With rows counted from the bottom, the
        // lower right has none, so it is left unchecked; four pixels of margin surround the code.
        Assert.Equal(Colour.Black, colours[(last - 4) * code.Width + last - 4]);
    }
}
