using System.Globalization;
using System.Text.RegularExpressions;
using Engine.Storage;
using Newtonsoft.Json.Linq;

namespace Roads;

/// <summary>All that is kept of a character, value by value, to tell what has become of it.</summary>
public sealed partial class Belongings
{
    // What passes with time, or comes back with it, in seconds, steps and points.
    private const double Patience = 900;

    private readonly SortedDictionary<string, string> values = new(StringComparer.Ordinal);

    public Belongings(params (string Name, object Record)[] records)
    {
        foreach (var (name, record) in records)
        {
            var tree = JToken.Parse(Json.ToDatabaseJson(record));
            // Empty places get new ids all the time. What is 0 or false may as well be missing, as in older saves.
            foreach (var empty in tree.SelectTokens("$..[?(@.dataId == 0 && @.amount == 0)]").ToList())
                empty.Replace(JValue.CreateNull());
            foreach (var value in tree.SelectTokens("$..*").OfType<JValue>().Where(value => value.Value is not (null or 0L or 0.0 or false or "")))
                values[$"{name}.{value.Path}"] = Convert.ToString(value.Value, CultureInfo.InvariantCulture) ?? "";
        }
    }

    private Belongings(SortedDictionary<string, string> values) => this.values = values;

    public int Count => values.Count;

    /// <summary>As an earlier version noted them.</summary>
    public static Belongings Read(string file) => new(Json.FromJson<SortedDictionary<string, string>>(File.ReadAllText(file))!);

    public void Write(string file) => File.WriteAllText(file, Json.ToJson(values, indented: true));

    /// <summary>One line for each value that isn't as it was.</summary>
    /// <param name="meant">What this road is to change, as the beginning of a path.</param>
    public IEnumerable<string> FindChanges(Belongings before, params string[] meant) =>
        from path in values.Keys.Union(before.values.Keys).Order(StringComparer.Ordinal)
        let was = before.values.GetValueOrDefault(path)
        let now = values.GetValueOrDefault(path)
        where was != now && !path.EndsWith(".LastUpdate", StringComparison.Ordinal)
        where !Array.Exists(meant, path.StartsWith) && !(Passing().IsMatch(path) && AreNear(was, now))
        select $"{path}: {was ?? "nothing"} -> {now ?? "nothing"}";

    private static bool AreNear(string? one, string? other) =>
        double.TryParse(one, CultureInfo.InvariantCulture, out var was)
        && double.TryParse(other, CultureInfo.InvariantCulture, out var now)
        && Math.Abs(was - now) < Patience;

    [GeneratedRegex(@"(Duration|Timer|CurrentPosition\.\w|CurrentRotation\.\w|CurrentHp|CurrentMp|CurrentStamina|CurrentFood|CurrentWater)$")]
    private static partial Regex Passing();
}
