namespace Engine;

/// <summary>Where everything wrong in documents is told: one log line each, and counted by the content check.</summary>
internal static class DocumentProblems
{
    public static int Count { get; private set; }

    public static void Report(string file, int line, string problem)
    {
        Count++;
        Log.Error($"{file}({line}): {problem}");
    }

    public static void Report(DocumentException problem)
    {
        Count++;
        Log.Error(problem.Message);
    }
}
