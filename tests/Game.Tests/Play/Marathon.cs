/*
 * Runs the game in two child processes that share one save folder, and gathers what they print.
 * The constructor does all the work: it returns only when both have ended and the folder is gone,
 * and the other members then read the gathered lines. Each process prints an opening line and then
 * one line a minute, which Play stores and Collect sorts into quarters of an hour.
 */
using System.Diagnostics;
using System.Globalization;
using System.Text.RegularExpressions;

namespace Play;

/// <summary>
/// A long game in processes of its own: the first is killed halfway, without a word, and the second goes on from the save.
/// </summary>
public sealed partial class Marathon
{
    /// <summary>Stands before what was new in a minute.</summary>
    public const string News = "; new: ";

    /// <summary>
    /// In minutes.
    /// </summary>
    private const int Quarter = 15;

    private readonly string className;
    private readonly int level;
    private readonly Action<string> tell;
    private readonly List<string> firstHalf = [];
    private readonly List<string> secondHalf = [];
    /// <summary>
    /// What has been news before, in either process, so that nothing is listed twice.
    /// </summary>
    private readonly HashSet<string> known = [];
    private readonly List<string> quarters = [];

    public Marathon(int minutes, string className, Action<string> tell, int level = 1)
    {
        (this.className, this.tell, this.level) = (className, tell, level);
        var folder = Directory.CreateTempSubdirectory("brevant-marathon").FullName;
        try
        {
            // It is asked for the full time, so that it is still playing when it is killed. With
            // 10 minutes that happens at the sixth line, the opening one and five minutes. Its
            // exit code means nothing and is dropped.
            Play(folder, minutes, minutes / 2, firstHalf, 0);
            // Takes the rest, so an odd number loses nothing: 11 minutes are played as 5 and 6.
            ExitCode = Play(folder, minutes - minutes / 2, int.MaxValue, secondHalf, minutes / 2);
        }
        finally
        {
            Directory.Delete(folder, true);
        }
    }

    /// <summary>0 if there were no errors in the log.</summary>
    public int ExitCode { get; }

    public string Errors { get; private set; } = "";

    /// <summary>What the second process found in the save, and what the first had told a minute before its end.</summary>
    public (int Saved, int Known) Halfway(string what) => (Read(secondHalf[0], what), Read(firstHalf[^2], what));

    public int AtTheEnd(string what) => Read(secondHalf[^1], what);

    /// <summary>
    /// Adds the last lines of both processes, which suits counts that begin anew in each, such as
    /// kills, but not levels.
    /// </summary>
    public int Together(string what) => Read(firstHalf[^1], what) + AtTheEnd(what);

    /// <summary>What was new in each quarter of an hour, by the level at its end.</summary>
    public IReadOnlyList<string> Quarters => quarters;

    public static int Run(int minutes, string className, int level = 1)
    {
        var marathon = new Marathon(minutes, className, Console.WriteLine, level);
        foreach (var quarter in marathon.Quarters)
            Console.WriteLine(quarter);
        Console.Error.Write(marathon.Errors);
        return marathon.ExitCode;
    }

    private int Play(string folder, int minutes, int killAfter, List<string> told, int begun)
    {
        using var process = Process.Start(
            new ProcessStartInfo("dotnet", [typeof(Marathon).Assembly.Location, "play", $"{minutes}", folder, className, $"{begun}", $"{level}"])
            {
                RedirectStandardOutput = true,
                RedirectStandardError = true,
                UseShellExecute = false,
            })!;
        // Read alongside the output: if nobody emptied this pipe, a child with many errors would
        // block on it and never finish its lines.
        var errors = process.StandardError.ReadToEndAsync();
        while (process.StandardOutput.ReadLine() is { } line)
        {
            told.Add(line);
            tell(line);
            // The opening line counts as the minute before the first, so the second line is minute
            // 0 of this process.
            Collect(line, begun + told.Count - 2);
            if (told.Count > killAfter)
            {
                process.Kill();
                break;
            }
        }
        process.WaitForExit();
        Errors += errors.Result;
        return process.ExitCode;
    }

    private void Collect(string line, int minute)
    {
        if (line.IndexOf(News, StringComparison.Ordinal) is not (>= 0 and var at))
            return;
        // Minute 0 opens the first quarter and minute 15 the second. News in an opening line would
        // find no quarter to go into.
        if (minute % Quarter == 0)
            quarters.Add("");
        // Add is false for what is known already, which filters it out. This runs only when the
        // text is joined below, and must run just once.
        var news = line[(at + News.Length)..].Split(", ", StringSplitOptions.RemoveEmptyEntries).Where(known.Add);
        // The sixth quarter is labelled 1:15. The old text is cut after its label, so that its
        // news are kept while the level is written anew.
        var (hours, before) = ($"{(quarters.Count - 1) / 4}:{(quarters.Count - 1) % 4 * Quarter:00}", quarters[^1].Split(": ", 2));
        quarters[^1] = $"{hours} level {Read(line, "levels")}: {string.Join(", ", before.Skip(1).Where(text => text != "").Concat(news))}";
    }

    /// <summary>
    /// Takes the first number whose word ends in what is asked for: "levels" finds 4 in "4 levels".
    /// A line without it throws, so a changed output can't pass for zero.
    /// </summary>
    private static int Read(string line, string what)
    {
        foreach (var match in Words().EnumerateMatches(line))
        {
            var words = line.AsSpan(match.Index, match.Length);
            if (words.EndsWith(what))
                return int.Parse(words[..words.IndexOf(' ')], CultureInfo.InvariantCulture);
        }
        throw new ArgumentException($"\"{line}\" tells no {what}");
    }

    [GeneratedRegex(@"\d+ [a-z]+")]
    private static partial Regex Words();
}
