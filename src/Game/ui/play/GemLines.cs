namespace Brevant;

/// <summary>Each gem that is set in, with what it gives behind it. The text itself stays as it was given.</summary>
public sealed class GemLines : RetoldText
{
    private const string Between = "  ";

    protected override string Retell(string given) => Join(given);

    internal static string Join(string lines)
    {
        var (gems, figures) = (new List<string>(), new List<string>());
        foreach (var line in lines.Split('\n'))
        {
            if (line.Contains(Figures.Between, StringComparison.Ordinal))
            {
                figures.Add(line.Replace(": +", Figures.Between, StringComparison.Ordinal));
                continue;
            }
            TellFigures();
            gems.Add(line);
        }
        TellFigures();
        return string.Join('\n', gems);

        void TellFigures()
        {
            if (figures.Count > 0 && gems.Count > 0)
                gems[^1] += Between + JoinedLines.Join(string.Join('\n', figures), "ink");
            figures.Clear();
        }
    }
}
