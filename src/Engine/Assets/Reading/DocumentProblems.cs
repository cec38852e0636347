namespace Engine;

/// <summary>Where everything wrong in documents is told: one log line each, and counted by the content check.</summary>
internal static class DocumentProblems
{
    public static int Count { get; private set; }

    /// <summary>Line 0 stands for the whole of it.</summary>
    public static void Report(string file, int line, string problem) =>
        Report(line == 0 ? $"{file}: {problem}" : $"{file}({line}): {problem}");

    public static void Report(DocumentException problem) => Report(problem.Message);

    private static void Report(string text)
    {
        Count++;
        Log.Error(text);
    }
}
