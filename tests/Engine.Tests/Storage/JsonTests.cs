/*
 * Pins the JSON text that Json writes and what it reads back, mostly with Report, which mixes an
 * inherited field, an enum, loose and typed fields and a computed property. ToJson and
 * ToDatabaseJson differ in how they treat nulls and properties. FromJson and TryFromJson differ in
 * how they report bad input.
 */
using Engine;
using Engine.Storage;

public class JsonTests
{
    private enum Grade { Low, High = 7 }

    /// <summary>
    /// The inherited id comes first and is written although null, the enum goes out as its number,
    /// and the property Total is left out.
    /// </summary>
    [Fact]
    public void Fields_stand_in_their_order() => Assert.Equal(
        """{"id":null,"grade":7,"loose":5,"bytes":[1,255],"counts":[1],"names":{"b":1,"a":2}}""",
        Json.ToJson(new Report { grade = Grade.High, loose = 5, bytes = [1, 255], names = new() { ["b"] = 1, ["a"] = 2 } }));

    /// <summary>
    /// The four null fields vanish but grade stays as 0, and Total is 1 because counts starts with
    /// one entry.
    /// </summary>
    [Fact]
    public void The_database_gets_properties_but_no_missing_values() => Assert.Equal(
        """{"grade":0,"counts":[1],"Total":1}""",
        Json.ToDatabaseJson(new Report()));

    [Fact]
    public void A_class_without_fields_is_written_by_its_properties()
    {
        Assert.Equal("""{"name":"Ana"}""", Json.ToJson(new { name = "Ana" }));
        Assert.Equal(Colour.White, Json.FromJson<Colour>(Json.ToJson(Colour.White)));
    }

    [Fact]
    public void Reading()
    {
        // Unknown members are skipped, and the 9 for Total has nowhere to go, as Total has no
        // setter.
        var report = Json.FromJson<Report>(
            """{"unknown":[{}],"grade":7,"loose":5,"bytes":[1,255],"counts":[4,5],"Total":9,"id":"2026-12-24T10:00:00Z"}""")!;
        Assert.Equal(5, Assert.IsType<int>(report.loose));
        // The list read replaces the initial [1] and is not appended to it.
        Assert.Equal([4, 5], report.counts);
        Assert.Equal([1, 255], report.bytes!);
        Assert.Equal("2026-12-24T10:00:00Z", report.id);
        Assert.Equal(Grade.Low, Json.FromJson<Report>("""{"grade":null}""")!.grade);
        Assert.Equal("2026-12-24", Json.FromJson<Dictionary<string, object>>("""{"day":"2026-12-24"}""")!["day"]);
        Assert.Equal("plain", Json.FromJson<string>("\"plain\""));
        Assert.Equal(float.PositiveInfinity, Json.FromJson<float[]>(Json.ToJson(new[] { float.PositiveInfinity }))![0]);
    }

    [Theory]
    [InlineData("", true)]
    [InlineData(null, true)]
    [InlineData("null", true)]
    [InlineData("<html>", false)]
    [InlineData("[1]", false)]
    [InlineData("{\"grade\":", false)]
    public void Nothing_and_nonsense_differ(string? text, bool isNothing)
    {
        // False covers both kinds of input; FromJson tells them apart by null or an exception.
        Assert.False(Json.TryFromJson<Report>(text, out _));
        if (isNothing)
            Assert.Null(Json.FromJson<Report>(text));
        else
            Assert.Throws<FormatException>(() => Json.FromJson<Report>(text));
    }

    private class Named
    {
        public string? id = null;
    }

    private sealed class Report : Named
    {
        public Grade grade;
        public object? loose;
        public byte[]? bytes;
        public List<int> counts = [1];
        public Dictionary<string, int>? names;

        public int Total => counts.Count;
    }
}
