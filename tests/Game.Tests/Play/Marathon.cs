using System.Diagnostics;
using System.Globalization;
using System.Text.RegularExpressions;

namespace Play;

/// <summary>
/// A long game in processes of its own: the first is killed halfway, without a word, and the second goes on from the save.
/// </summary>
public sealed partial class Marathon
{
    private readonly string className;
    private readonly Action<string> tell;
    private readonly List<string> firstHalf = [];
    private readonly List<string> secondHalf = [];

    public Marathon(int minutes, string className, Action<string> tell)
    {
        (this.className, this.tell) = (className, tell);
        var folder = Directory.CreateTempSubdirectory("brevant-marathon").FullName;
        try
        {
            Play(folder, minutes, minutes / 2, firstHalf);
            ExitCode = Play(folder, minutes - minutes / 2, int.MaxValue, secondHalf);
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

    public int Together(string what) => Read(firstHalf[^1], what) + AtTheEnd(what);

    public static int Run(int minutes, string className)
    {
        var marathon = new Marathon(minutes, className, Console.WriteLine);
        Console.Error.Write(marathon.Errors);
        return marathon.ExitCode;
    }

    private int Play(string folder, int minutes, int killAfter, List<string> told)
    {
        using var process = Process.Start(new ProcessStartInfo("dotnet", [typeof(Marathon).Assembly.Location, "play", $"{minutes}", folder, className])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            UseShellExecute = false,
        })!;
        var errors = process.StandardError.ReadToEndAsync();
        while (process.StandardOutput.ReadLine() is { } line)
        {
            told.Add(line);
            tell(line);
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
