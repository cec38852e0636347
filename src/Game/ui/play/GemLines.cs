using Torvane;

namespace Brevant;

/// <summary>A row for each gem. Lines like "Mana: +15" belong to the name above them. The text itself stays as it was given.</summary>
public sealed class GemLines : TextWrapper
{
    private const string Figure = ": ";
    private const string Between = "   ";

    [Authored] private GameObject row = null!;

    private string whole = "";

    public override string text
    {
        get => whole;
        set
        {
            whole = value;
            Rows.Generate(Read(value), static (_, gem, made) => made!.Get<GemLine>()!.Show(gem.Name, gem.Gives));
        }
    }

    private UIList Rows => field ??= Add<UIList>().With(row, Transform);

    internal static List<(string Name, string Gives)> Read(string lines)
    {
        var gems = new List<(string Name, string Gives)>();
        foreach (var line in lines.Split('\n'))
        {
            if (gems.Count == 0 || !line.Contains(Figure, StringComparison.Ordinal))
                gems.Add((line, ""));
            else
                gems[^1] = (gems[^1].Name, gems[^1].Gives + (gems[^1].Gives.Length > 0 ? Between : "") + JoinedLines.Join(line, "ink"));
        }
        return gems;
    }
}
