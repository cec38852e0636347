namespace Engine;

/// <summary>Names for layer numbers, so that documents needn't write bare numbers.</summary>
public static class Layers
{
    private static readonly Dictionary<string, int> numbers = [];

    public static void Name(int layer, string name) => numbers[name] = layer;

    /// <summary>A name or a number.</summary>
    public static int Find(string text)
    {
        if (int.TryParse(text, out var number) || numbers.TryGetValue(text, out number))
            return number;
        throw new FormatException($"no layer is called '{text}'{Spelling.Nearest(text, numbers.Keys)}");
    }
}
