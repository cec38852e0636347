using System.Globalization;

namespace Torvane;

internal static class EventLadder
{
    /// <summary>The best, as far as there are rows.</summary>
    public static void Show(Dictionary<string, int>? ladder, TextWrapper[] names, TextWrapper[] scores)
    {
        var row = 0;
        foreach (var (name, score) in ladder ?? [])
        {
            if (row >= names.Length || row >= scores.Length)
                return;
            names[row].text = name;
            scores[row++].text = score.ToString(CultureInfo.InvariantCulture);
        }
    }
}
