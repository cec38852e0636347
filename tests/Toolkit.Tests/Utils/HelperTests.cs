/*
 * Pins down the edge cases of small helpers: dictionaries built from records, JSON files,
 * positions in hundredths, amounts in smallest and whole units, values read from text, and some
 * geometry, colour and bit tests. Each test stands alone and calls static helpers or small value
 * types directly. Only the file test touches the disk, in a folder below the application's data
 * folder.
 */
using System.Collections;
using Engine.Storage;

public class HelperTests : EngineTest
{
    [Fact]
    public void RecordsAreFoundByTheirKeys()
    {
        // The null in the middle must be skipped and must not end the conversion.
        IDictionaryConvertable<string>?[] records = [new Record("x"), null, new Record("y")];
        var found = records.ConvertToDictionary<string, Record>();
        Assert.Equal(["x", "y"], found.Keys);
        Assert.Same(records[2], found["y"]);
        Assert.Equal(["x!", "y!"], found.ConvertToArray(pair => pair.Key + "!"));
        // A repeated key throws, so no record silently replaces another.
        Assert.Throws<ArgumentException>(() => new List<IDictionaryConvertable<string>?> { records[0], records[0] }.ConvertToDictionary<string, Record>());
    }

    [Fact]
    public void JsonFilesComeBack()
    {
        // Neither level of this folder is created here, so saving has to do it.
        var folder = Path.Combine(AppFolders.Data, "deep", "down");
        var isSaved = false;
        FileManager.SaveJsonFile(folder, "place", new Vector3Cm(new Vector3(1, 2, 3)), () => isSaved = true);
        // Only the three numbers may be written. The computed vector3 must stay out of the file.
        Assert.Equal(["x", "y", "z"],
            Newtonsoft.Json.Linq.JObject.Parse(File.ReadAllText(Path.Combine(folder, "place.json"))).Properties().Select(member => member.Name));
        // The callback has already run when SaveJsonFile returns.
        Assert.True(isSaved);
        // Names come back without their folder, so a path has to be joined again before loading.
        Assert.Equal(["place.json"], FileManager.GetAllFiles(folder, "*"));
        Assert.Equal("[100, 200, 300]", FileManager.LoadJsonFile<Vector3Cm>(Path.Combine(folder, "place.json"))!.ToString());
        FileManager.SaveJsonFile(folder, "kind", new Kind { id = "wood", displayName = "Wood" }, () => { });
        Assert.Equal("Wood", FileManager.LoadJsonFile<Kind>(Path.Combine(folder, "kind.json"))!.displayName);
        // A missing file gives null and a missing folder an empty list, so callers need no check
        // beforehand.
        Assert.Null(FileManager.GetText(Path.Combine(folder, "other.json")));
        Assert.Null(FileManager.LoadJsonFile<Vector3Cm>(Path.Combine(folder, "other.json")));
        Assert.Empty(FileManager.GetAllFileInDirectory(Path.Combine(folder, "new")));

        var json = JsonUtilityArrays.ToJson<int>([1, 2]);
        // A bare array is wrapped in an object with the member Items, and FromJson expects the
        // same wrapper.
        Assert.Equal("{\"Items\":[1,2]}", json);
        Assert.Equal([1, 2], JsonUtilityArrays.FromJson<int>(json)!);
    }

    /// <summary>
    /// Digits are cut towards zero: -1.005 gives -100, where rounding down would give -101. The
    /// float 0.29 lies just below 0.29, so multiplying it in double precision and cutting would
    /// give 28 instead of 29.
    /// </summary>
    [Theory]
    [InlineData(1.5f, -0.25f, 1.005f, 150, -25, 100)]
    [InlineData(0.29f, -1.005f, 0, 29, -100, 0)]
    public void PlacesAreCutToHundredths(float x, float y, float z, int cx, int cy, int cz)
    {
        var place = new Vector3Cm(new Vector3(x, y, z));
        Assert.Equal((cx, cy, cz), (place.x, place.y, place.z));
        Assert.Equal($"[{cx}, {cy}]", new Vector2Cm(new Vector2(x, y)).ToString());
        Assert.Equal(cy * 0.01f, place.vector3.Y);
    }

    /// <summary>
    /// One whole unit is 10^18 smallest ones. The text and the int drop the fraction, so one unit
    /// short of a whole gives 0, while the float keeps four cut decimals, 0.9999. Three billion
    /// doesn't fit an int, and ConvertWeiInt then gives 0. Null counts as 0.
    /// </summary>
    [Theory]
    [InlineData(null, "0", 0, 0)]
    [InlineData("1500000000000000000000", "1,500", 1500, 1500)]
    [InlineData("2000000000000000000", "2", 2, 2)]
    [InlineData("999999999999999999", "0", 0, 0.9999f)]
    [InlineData("500000000000000", "0", 0, 0.0005f)]
    [InlineData("50000000000000", "0", 0, 0)]
    [InlineData("3000000000000000000000000000", "3,000,000,000", 0, 3e9f)]
    public void SmallestUnitsBecomeWholeOnes(string? wei, string text, int whole, float withDecimals)
    {
        Assert.Equal(text, ConvertUtils.ConvertWei(wei));
        Assert.Equal(whole, ConvertUtils.ConvertWeiInt(wei));
        Assert.Equal(withDecimals, ConvertUtils.ConvertWeiFloat(wei));
    }

    /// <summary>
    /// The fraction is filled up or cut to 18 digits and put behind the whole part. So 0.5 keeps
    /// its leading zero, and the 19th decimal, a 9, is dropped without rounding.
    /// </summary>
    [Theory]
    [InlineData("1.5", "1500000000000000000")]
    [InlineData("2", "2000000000000000000")]
    [InlineData("0.5", "0500000000000000000")]
    [InlineData("1.0000000000000000019", "1000000000000000001")]
    public void WholeUnitsBecomeSmallestOnes(string ether, string wei) => Assert.Equal(wei, ConvertUtils.ConvertEtherToWei(ether));

    /// <summary>
    /// Enums are read by name, and an empty text gives null, even for a type that can't hold it.
    /// </summary>
    [Theory]
    [InlineData(typeof(int), "12", 12)]
    [InlineData(typeof(DayOfWeek), "Friday", DayOfWeek.Friday)]
    [InlineData(typeof(int), "", null)]
    public void TextsBecomeValues(Type type, string text, object? value) => Assert.Equal(value, ConvertUtils.Convert(type, text));

    /// <summary>
    /// The edge belongs to the rectangle: x = 1 is inside, 1.01 is not.
    /// </summary>
    [Theory]
    [InlineData(0.5f, 0.5f, true)]
    [InlineData(1, 0.5f, true)]
    [InlineData(0.5f, -0.5f, false)]
    [InlineData(1.01f, 0.5f, false)]
    public void PointsLieInsideOrNot(float x, float y, bool isInside) =>
        Assert.Equal(isInside, MyMath.IsPointInRectangle(new(0, 1), new(1, 1), new(0, 0), new(1, 0), new(x, y)));

    [Fact]
    public void ShapesAndColours()
    {
        // A point on the line itself is not above it.
        Assert.False(MyMath.IsAboveLine(Vector2.Zero, Vector2.UnitX, new(3, 0)));
        Assert.True(MyMath.IsAboveLine(Vector2.Zero, Vector2.UnitX, new(3, 0.1f)));
        // The distance is exactly the tolerance of 0.5, which is not close enough.
        Assert.False(ColorUtil.IsClose(new(0, 0, 0.5f), new(0, 0, 0), 0.5f));
        // 3 and 4 give 5. Alpha differs by 1 but is left out, or the result would be the root of
        // 26.
        Assert.Equal(5, ColorUtil.Distance(new(3, 4, 0, 1), new(0, 0, 0, 0)));
        Vector3[] p = [new(1), new(2, 0, 5), new(-3), new(4, 5, 6)];
        // The curve begins exactly at its first point and ends exactly at its last.
        Assert.Equal(p[0], BezierCurve.Slerp(p[0], p[1], p[2], p[3], 0));
        Assert.Equal(p[3], BezierCurve.Slerp(p[0], p[1], p[2], p[3], 1));
        // One position set in both arrays is enough. Arrays of different lengths can't be compared
        // and throw.
        Assert.True(BitArrayHelper.Intersects(new BitArray([true, true]), new BitArray([false, true])));
        Assert.False(BitArrayHelper.Intersects(new BitArray([true, false]), new BitArray([false, true])));
        Assert.Throws<ArgumentException>(() => BitArrayHelper.Intersects(new BitArray(2), new BitArray(3)));
    }

    private sealed record Record(string Key) : IDictionaryConvertable<string>;
}
