/// <summary>
/// Feeds small hand-made depth frames to the detectors and checks which blob, rectangle and depth
/// they report, then checks that wall data survives a trip through files. A detector is set up with
/// Init, optionally given a wall or a calibrated area, then handed a frame, and only then asked for
/// a result with BobAreaUpdate. Frame turns rows of letters into samples, so that a case can be
/// read as a picture.
/// </summary>
public class DepthTests : EngineTest
{
    // A letter is a depth: a is 100, b 200 and so on.
    [Theory]
    [InlineData(DepthDetectionType.Nearest, ".... .cc. .cc. ....", true, 300, "1 1 1 1", 4)]
    [InlineData(DepthDetectionType.Nearest, "ee.. ee.. ...b ..bb", true, 200, "2 2 1 1", 3)]
    [InlineData(DepthDetectionType.Nearest, "e... e... e... ....", false, 0, "0 0 0 0", 3)]
    [InlineData(DepthDetectionType.Nearest, "bb.. .... .... bb..", true, 200, "0 0 1 0", 2)]
    [InlineData(DepthDetectionType.Farest, "ee.. ee.. ...b ..bb", true, 9500, "0 0 1 1", 4)]
    [InlineData(DepthDetectionType.EveryThing, "ee.. ee.. .... ....", false, 0, "0 0 0 0", 0)]
    public void TheOutstandingThingIsFound(DepthDetectionType type, string rows, bool isFound, int depth, string box, int pixels)
    {
        var detector = new DepthObjectDetector();
        detector.Init(4, 4, type, 20, 1);
        detector.OnDepthUpdate(Frame(rows), 4, 4);
        Assert.Equal(isFound, detector.BobAreaUpdate(0, 9999));
        // The pixel count alone does not mean success: the single column of three e's leaves 3
        // indices but no blob. For Farest the expected depth is 9500 where the samples are 500, so
        // CurrentDepth is not the raw sample in that mode.
        Assert.Equal((isFound, depth, pixels), (detector.HasBlob, detector.CurrentDepth, detector.TheIndices.Count));
        // Width and height are the last column or row less the first. The three b's span columns 2
        // to 3 and rows 2 to 3, which gives 2 2 1 1.
        Assert.Equal(box, $"{detector.DepthRect.X} {detector.DepthRect.Y} {detector.DepthRect.Width} {detector.DepthRect.Height}");
    }

    [Theory]
    [InlineData(1950, false)] // as near to the wall as its least distance
    [InlineData(1949, true)]
    [InlineData(1700, true)]
    [InlineData(1699, false)]
    public void OnlyWhatStandsBeforeTheWallCounts(ushort depth, bool counts)
    {
        var detector = new DepthObjectDetector();
        detector.Init(2, 1, DepthDetectionType.Nearest, 20, 1);
        // A sample counts when it lies more than 50 and at most 300 before the wall: 2000 - 1949 =
        // 51 and 2000 - 1700 = 300 pass, 50 and 301 do not.
        detector.InitWall([900, 2000], 300, 50);
        detector.OnDepthUpdate([0, depth], 2, 1);
        // The wall value 900 belongs to the pixel whose sample is 0, and it does not show up as
        // the nearest.
        Assert.Equal((2000, 2000), (detector.NearestDepthWall, detector.FarestDepthWall));
        Assert.Equal(counts, detector.BobAreaUpdate(0, 9999));
        detector.MapDepthToTexture(0, 9999);
        // Index 7 is the fourth channel, alpha, of the second pixel. It is half opaque within 50
        // of the wall and fully opaque otherwise, even at 1699, which is too far off to count.
        Assert.Equal(Math.Abs(2000 - depth) <= 50 ? 128 : 255, detector.DepthTexture!.Pixels[7], 1d);
    }

    [Fact]
    public void ACalibratedAreaLimitsTheSearch()
    {
        var map = new DistortionData();
        map.Init(4, 4, 3, new(0, 2), new(3, 2), new(0, 0), new(3, 0));
        Assert.Equal(Enumerable.Range(0, 12), map.GetDistortIndices()!);
        // 12 is the first index past the three calibrated rows. GetIndex marks that with -1, while
        // GetDistortIndex gives 0, which is also the answer for the first pixel.
        Assert.Equal((0, 0, -1), (map.GetDistortIndex(12), map.GetDistortIndex(0, 0), map.GetIndex(12)));
        map.Init(4, 4, 2, new(2, 1), new(3, 1), new(2, 0), new(3, 0));
        Assert.Equal([2, 3, 6, 7], map.AreaOfInterest.Order());

        var detector = new DepthObjectMidAirDetector { DistortData = map };
        detector.Init(4, 4, DepthDetectionType.Nearest, 20, 1);
        // The nearer a's lie at indices 0, 1, 4 and 5, outside the area of 2, 3, 6 and 7, so the
        // lone c at index 3 wins with 300.
        detector.OnDepthUpdate(Frame("aa.c aa.. .... ...."), 4, 4);
        Assert.True(detector.BobAreaUpdate(0, 9999));
        Assert.Equal(300, detector.CurrentDepth);
    }

    [Fact]
    public void SignedSamplesInTheFirstColumnCount()
    {
        var detector = new DepthMultiObjectDetector();
        detector.Init(2, 2);
        // In this 2 by 2 frame 300 and 320 form the first column. Neither the negative sample nor
        // the 0 may pass for the nearest depth.
        detector.DepthFrameData = [300, -5, 320, 0];
        Assert.True(detector.BobAreaUpdate(0, 1000));
        Assert.Equal((300, new Vector2(0, 0), 3), (detector.CurrentDepth, detector.Center, detector.CoordinateList.Count));
    }

    [Fact]
    public void WallsAreKeptInFiles()
    {
        var before = Directory.GetCurrentDirectory();
        // The controllers work with paths relative to the current directory, which belongs to the
        // whole process and so is put back in the finally block.
        Directory.SetCurrentDirectory(Directory.CreateDirectory(Engine.Storage.AppFolders.Data).FullName);
        try
        {
            InteractWallDataController.Load();
            Assert.Null(InteractWallDataController.GetWallDepthBuffer());
            InteractWallDataController.SetWallDepthBuffer([1, 65535]);
            InteractWallDataController.Save();
            // Drops the copy in memory, so that the values checked below can only come from the
            // file.
            InteractWallDataController.data = null;
            InteractWallDataController.Load();
            Assert.Equal([1, 65535], InteractWallDataController.GetWallDepthBuffer()!);
            InteractWallDataController.ResetData();
            Assert.False(File.Exists(InteractWallDataController.filePath));

            SensorWallDataController.Load();
            SensorWallDataController.data!.MaxDistanceFromWall = 30;
            SensorWallDataController.Save();
            SensorWallDataController.Load();
            Assert.Equal(30, SensorWallDataController.data.MaxDistanceFromWall);
        }
        finally
        {
            Directory.SetCurrentDirectory(before);
        }
    }

    /// <summary>
    /// Spaces only part the rows, so the index is row times width plus column. For example, c gives
    /// (2 + 1) * 100 = 300, and a dot gives 0.
    /// </summary>
    private static ushort[] Frame(string rows) => [.. rows.Replace(" ", "").Select(letter => (ushort)(letter == '.' ? 0 : (letter - 'a' + 1) * 100))];
}
