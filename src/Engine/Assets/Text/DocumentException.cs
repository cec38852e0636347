namespace Engine;

/// <summary>What is wrong with an authored document, and where.</summary>
public sealed class DocumentException(string file, int line, string problem) : Exception($"{file}({line}): {problem}")
{
    public string Problem { get; } = problem;
}
