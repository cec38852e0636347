using System.Text.RegularExpressions;
using Engine.Widgets;

namespace Brevant;

/// <summary>What is to be done at the left, how much of it is done at the right.</summary>
public sealed partial class TaskText : RetoldText
{
    [Authored] private Label amount = null!;

    protected override string Retell(string given)
    {
        var found = Halves.Match(given);
        // A colour is for both.
        amount.Text = found.Success ? found.Groups["colour"].Value + found.Groups["amount"].Value : "";
        return found.Success ? found.Groups["colour"].Value + found.Groups["task"].Value : given;
    }

    [GeneratedRegex(@"^(?<colour>(<color=[^>]*>)?)(?<task>.*?):? +(?<amount>\d[\d.,]* ?/ ?\d[\d.,]*(</color>)?)\z")]
    private static partial Regex Halves { get; }
}
