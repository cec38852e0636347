using System.Diagnostics;
using System.Globalization;

namespace Online;

/// <summary>What the maps of a cluster have noted: who was where, and when.</summary>
/// <param name="folder">The cluster's, which stands on the command line of each of its maps.</param>
internal sealed class Whereabouts(string folder)
{
    // In seconds. Two servers don't begin their frames together.
    private const double Grace = 0.15;

    private readonly Dictionary<string, long> deaths = [];
    private readonly List<(string Map, long Since)> stalls = [];

    public string Notes { get; } = Directory.CreateDirectory(Path.Combine(folder, "Notes")).FullName;

    /// <summary>The processes of maps that run.</summary>
    public string[] Maps => [.. Directory.GetFiles(Notes).Select(file => Path.GetFileName(file)).Where(Runs)];

    /// <summary>Nobody is on a map that has been killed.</summary>
    public void Kill(string map)
    {
        deaths[map] = Stopwatch.GetTimestamp();
        try
        {
            using var process = Process.GetProcessById(int.Parse(map, CultureInfo.InvariantCulture));
            process.Kill();
            process.WaitForExit();
        }
        catch (ArgumentException)
        {
            // It was about to end by itself.
        }
    }

    /// <summary>A map that stands still may lose its players to others, and hears of it when it goes on.</summary>
    public void Stall(string map)
    {
        stalls.Add((map, Stopwatch.GetTimestamp()));
        Hardship.Stall(int.Parse(map, CultureInfo.InvariantCulture));
    }

    /// <summary>How often that was done.</summary>
    public int CountNotes(string of) => Directory.GetFiles(Notes).SelectMany(File.ReadLines).Count(note => note == of);

    /// <summary>Those who were in two places at once.</summary>
    public List<string> FindDoubles()
    {
        var doubles = new List<string>();
        foreach (var stays in Directory.GetFiles(Notes).SelectMany(Read).GroupBy(stay => stay.Who))
        {
            var last = (To: long.MinValue, Map: "");
            foreach (var (who, from, to, map) in stays.OrderBy(stay => stay.From))
            {
                if (last.Map != map && last.To > from + Grace * Stopwatch.Frequency)
                    doubles.Add($"{who} on {last.Map} and {map} for {(Math.Min(last.To, to) - from) / (double)Stopwatch.Frequency:0.0} s");
                if (to > last.To)
                    last = (to, map);
            }
        }
        return doubles;
    }

    private IEnumerable<(string Who, long From, long To, string Map)> Read(string file)
    {
        var map = Path.GetFileName(file);
        var since = new Dictionary<string, long>();
        foreach (var note in File.ReadAllLines(file).Select(line => line.Split(' ')).Where(note => note.Length == 3))
        {
            var time = long.Parse(note[1], CultureInfo.InvariantCulture);
            if (note[2] == "came")
                since[note[0]] = time;
            else if (since.Remove(note[0], out var came))
                yield return (note[0], came, CutShort(map, came, time), map);
        }
        // One that has ended by itself doesn't tell when.
        if (!deaths.TryGetValue(map, out var end) && !Runs(map))
            yield break;
        foreach (var (who, came) in since)
            yield return (who, came, CutShort(map, came, end == 0 ? long.MaxValue : end), map);
    }

    private long CutShort(string map, long from, long to) =>
        stalls.Where(stall => stall.Map == map && stall.Since > from && stall.Since < to).Select(stall => stall.Since).DefaultIfEmpty(to).Min();

    // Its number may be somebody else's by now.
    private bool Runs(string map)
    {
        try
        {
            var command = File.ReadAllText($"/proc/{map}/cmdline");
            return command.Contains("--server\0map\0", StringComparison.Ordinal) && command.Contains(folder, StringComparison.Ordinal);
        }
        catch (IOException)
        {
            return false;
        }
    }
}
