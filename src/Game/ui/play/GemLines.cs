namespace Brevant;

/// <summary>Each gem that is set in, with what it gives below it, or behind it where there are many. The text itself stays as it was given.</summary>
public sealed class GemLines : RetoldText
{
    private const int Many = 3;

    protected override string Retell(string given) => Join(given);

    internal static string Join(string lines)
    {
        var gems = new List<(string Name, List<string> Figures)>();
        foreach (var line in lines.Split('\n'))
        {
            if (gems.Count > 0 && line.Contains(Figures.Between, StringComparison.Ordinal))
                gems[^1].Figures.Add(line.Replace(": +", Figures.Between, StringComparison.Ordinal));
            else
                gems.Add((line, []));
        }
        var between = gems.Count(gem => gem.Figures.Count > 0) < Many ? "\n" : "  ";
        return string.Join('\n', gems.Select(gem =>
            gem.Figures.Count > 0 ? gem.Name + between + JoinedLines.Join(string.Join('\n', gem.Figures), "ink") : gem.Name));
    }
}
