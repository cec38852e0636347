using System.Diagnostics;

namespace Play;

/// <summary>A settler makes himself a home, is killed without a word, and finds everything there when he comes back.</summary>
public sealed class Homestead
{
    private readonly Action<string> tell;

    public Homestead(Action<string> tell)
    {
        this.tell = tell;
        var folder = Directory.CreateTempSubdirectory("brevant-homestead").FullName;
        try
        {
            Live(folder, Before);
            ExitCode = Live(folder, After);
        }
        finally
        {
            if (Directory.Exists(folder)) // a settler who ends well has cleared it away
                Directory.Delete(folder, true);
        }
    }

    /// <summary>0 if nothing went wrong.</summary>
    public int ExitCode { get; }

    public string Errors { get; private set; } = "";

    /// <summary>What he said before he was killed, and what he said afterwards.</summary>
    public List<string> Before { get; } = [];

    public List<string> After { get; } = [];

    /// <summary>What he has, wears and has built, in the same words before and after.</summary>
    public bool IsAllThere => Before.Count > 9 && Before.SkipWhile(line => !line.StartsWith("he has", StringComparison.Ordinal)).SkipLast(1) is var home
        && home.SequenceEqual(After.Take(home.Count()));

    public static int Run()
    {
        var homestead = new Homestead(Console.WriteLine);
        Console.WriteLine(homestead.IsAllThere ? "all is there after the kill" : "SOMETHING IS MISSING");
        Console.Error.Write(homestead.Errors);
        return homestead.IsAllThere ? homestead.ExitCode : 1;
    }

    private int Live(string folder, List<string> told)
    {
        using var process = Process.Start(new ProcessStartInfo("dotnet", [typeof(Homestead).Assembly.Location, "settle", folder])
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
        }
        process.WaitForExit();
        Errors += errors.Result;
        return process.ExitCode;
    }
}
