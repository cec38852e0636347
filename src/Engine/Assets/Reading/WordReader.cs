/*
 * Converts a text into a boxed value of a type known only at run time. Read tries its special
 * cases from top to bottom and leaves the rest to a delegate that FindParser builds by reflection
 * around the generic Parse. The delegates are kept in a static dictionary for later calls. Text
 * that doesn't fit its type throws, while null says that the type itself has no parser.
 */
using System.Globalization;
using System.Numerics;
using System.Reflection;

namespace Engine;

/// <summary>Turns single words into numbers, names of an enumeration, vectors and whatever can parse itself.</summary>
internal static class WordReader
{
    /// <summary>
    /// Types without a parser are kept too, with null, so that their interfaces aren't searched
    /// again.
    /// </summary>
    private static readonly Dictionary<Type, Func<string, object>?> parsers = [];

    /// <summary>Null if the type isn't written as a word.</summary>
    public static object? Read(Type type, string text)
    {
        if (type == typeof(string))
            return text;
        if (type.IsEnum)
            return ReadEnum(type, text);
        if (type == typeof(bool))
            return text switch
            {
                "true" or "yes" => true,
                "false" or "no" => false,
                _ => throw new FormatException($"'{text}' is neither true nor false"),
            };
        // Text that MeasureNames refuses goes on to the general parser at the end, which reads it
        // or throws.
        if (type == typeof(float) && MeasureNames.TryRead(text, out var measure))
            return measure;
        if (type == typeof(Vector2))
            return Numbers(text, 2) is var pair ? new Vector2(pair[0], pair[1]) : null;
        if (type == typeof(Vector3))
            return ToVector3(text);
        if (type == typeof(Vector4))
            return Numbers(text, 4) is var four ? new Vector4(four[0], four[1], four[2], four[3]) : null;
        // A single number stands for all three angles here too, since ToVector3 reads them.
        if (type == typeof(Quaternion))
            return Angles.FromEuler(ToVector3(text));
        if (!parsers.TryGetValue(type, out var parser))
            parsers.Add(type, parser = FindParser(type));
        return parser?.Invoke(text);
    }

    private static Vector3 ToVector3(string text)
    {
        var numbers = Numbers(text, 3);
        return new Vector3(numbers[0], numbers[1], numbers[2]);
    }

    // One number stands for all.
    private static float[] Numbers(string text, int count)
    {
        var words = text.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[words.Length];
        for (var i = 0; i < words.Length; i++)
        {
            if (!MeasureNames.TryRead(words[i], out numbers[i]))
                throw new FormatException($"'{words[i]}' is no number");
        }
        if (numbers.Length == 1)
            return [.. Enumerable.Repeat(numbers[0], count)];
        // Empty text fails here as well: it splits into no words, and 0 is never the expected
        // count.
        return numbers.Length == count ? numbers : throw new FormatException($"'{text}' has {numbers.Length} numbers where {count} are expected");
    }

    private static object ReadEnum(Type type, string text)
    {
        // The parts are joined bit by bit: members worth 1 and 4, written with '|' between them,
        // give 5.
        long value = 0;
        foreach (var part in text.Split('|', StringSplitOptions.TrimEntries))
        {
            // Enum.TryParse accepts lists with commas by itself, so they are refused to leave '|'
            // as the separator. An empty part, as behind a trailing '|', fails too.
            if (!Enum.TryParse(type, part, out var one) || part.Contains(','))
                throw new FormatException($"{type.Name} has no '{part}'{Spelling.Nearest(part, Enum.GetNames(type))}");
            value |= Convert.ToInt64(one, CultureInfo.InvariantCulture);
        }
        return Enum.ToObject(type, value);
    }

    private static Func<string, object>? FindParser(Type type)
    {
        // MakeGenericMethod throws for a type that breaks the constraint of Parse, so such types
        // have to leave before it.
        if (!type.GetInterfaces().Any(face => face.IsGenericType && face.GetGenericTypeDefinition() == typeof(IParsable<>)))
            return null;
        var method = typeof(WordReader).GetMethod(nameof(Parse), BindingFlags.Static | BindingFlags.NonPublic)!;
        return method.MakeGenericMethod(type).CreateDelegate<Func<string, object>>();
    }

    private static object Parse<T>(string text) where T : IParsable<T>
    {
        if (!T.TryParse(text, CultureInfo.InvariantCulture, out var value))
        {
            // Types that say what they expect say it in their exception.
            if (!typeof(T).IsPrimitive)
                value = T.Parse(text, CultureInfo.InvariantCulture);
            else
                throw new FormatException($"'{text}' is no {(value is float or double or decimal ? "number" : "whole number of this size")}");
        }
        // Parsing doesn't fail for 'NaN' and turns '1e999' into infinity, so both have to be
        // caught afterwards.
        if (value is float.NaN or double.NaN || value is float f && float.IsInfinity(f) || value is double d && double.IsInfinity(d))
            throw new FormatException($"'{text}' is no finite number");
        return value!;
    }
}
