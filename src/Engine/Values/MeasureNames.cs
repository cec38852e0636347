using System.Globalization;
using Engine.Widgets;

namespace Engine;

/// <summary>The measures that documents may call by name, because many things share them.</summary>
internal static class MeasureNames
{
    private static readonly Dictionary<string, float> names = new() { ["side"] = Theme.Side };

    /// <summary>A number, or the name of one.</summary>
    public static bool TryRead(string word, out float number) =>
        names.TryGetValue(word, out number) || float.TryParse(word, NumberStyles.Float, CultureInfo.InvariantCulture, out number) && float.IsFinite(number);
}
