/*
 * Turns loosely typed input into typed values, through two families of overloads. Those for parsed
 * JSON each hand a conversion to the private Read, which looks the key up and puts the default in
 * place first. Those for the command line rest on the overload for strings, which takes the
 * argument that follows the name. A return of true means that a value was found, and the value
 * itself comes back through the out parameter. Nothing is kept between calls.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Newtonsoft.Json.Linq;

namespace Torvane.MMO;

/// <summary>
/// Settings of a server: from its file, as parsed JSON, and from the command line. A setting that is missing gets its default; one
/// of another kind is an error, because the server would run otherwise than it was told to.
/// </summary>
public static class ConfigReader
{
    /// <summary>
    /// A key that is there with null counts as found: the result is null then, and not the default.
    /// </summary>
    public static bool ReadConfigs(IDictionary<string, object?>? config, string configName, out string? result, string? defaultValue = null) =>
        Read(config, configName, out result, defaultValue, static value => (string?)value);

    /// <summary>
    /// Json.NET boxes whole numbers as long, so the value is unboxed as long before it is narrowed.
    /// Beyond the range of int it wraps: 4294967295 gives -1.
    /// </summary>
    public static bool ReadConfigs(IDictionary<string, object?>? config, string configName, out int result, int defaultValue = -1) =>
        Read(config, configName, out result, defaultValue, static value => unchecked((int)(long)value!));

    /// <summary>
    /// The boxed value has to be a double, as Json.NET makes one of 1.5.
    /// </summary>
    public static bool ReadConfigs(IDictionary<string, object?>? config, string configName, out float result, float defaultValue = -1) =>
        Read(config, configName, out result, defaultValue, static value => (float)(double)value!);

    public static bool ReadConfigs(IDictionary<string, object?>? config, string configName, out bool result, bool defaultValue = false) =>
        Read(config, configName, out result, defaultValue, static value => (bool)value!);

    public static bool ReadConfigs(IDictionary<string, object?>? config, string configName, out List<string> result, List<string> defaultValue) =>
        Read(config, configName, out result, defaultValue, static value => [.. ((JArray)value!).Select(entry => (string)entry!)]);

    /// <summary>
    /// Each entry is converted by Json.NET, so T may be a class with properties of its own.
    /// </summary>
    public static bool ReadConfigs<T>(IDictionary<string, object?>? config, string configName, out List<T> result, List<T> defaultValue) =>
        Read(config, configName, out result, defaultValue, static value => [.. ((JArray)value!).Select(entry => entry.ToObject<T>()!)]);

    /// <summary>
    /// Only the first occurrence of the name counts, and whatever follows it is taken as the value,
    /// even if that is another option.
    /// </summary>
    public static bool ReadArgs(string[]? args, string argName, [NotNullIfNotNull(nameof(defaultValue))] out string? result, string? defaultValue = null)
    {
        result = defaultValue;
        var at = args is null ? -1 : Array.IndexOf(args, argName);
        // A name that stands last has no value, so it counts as missing here.
        if (at < 0 || at + 1 >= args!.Length)
            return false;
        result = args[at + 1];
        return true;
    }

    public static bool ReadArgs(string[]? args, string argName, out int result, int defaultValue = -1)
    {
        // The default travels as text, so that one parse below serves both cases. Writing and
        // parsing both use the invariant culture, or a machine's own number format could get in
        // between.
        var isThere = ReadArgs(args, argName, out string? text, defaultValue.ToString(CultureInfo.InvariantCulture));
        // The parse comes first because it has to fill the result even if the argument is missing.
        // True needs both: the argument is there, and it is a number.
        return int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out result) && isThere;
    }

    public static bool ReadArgs(string[]? args, string argName, out float result, float defaultValue = -1)
    {
        var isThere = ReadArgs(args, argName, out string? text, defaultValue.ToString(CultureInfo.InvariantCulture));
        return float.TryParse(text, CultureInfo.InvariantCulture, out result) && isThere;
    }

    /// <summary>Entries are parted by "|". A list that isn't there is empty.</summary>
    public static bool ReadArgs(string[]? args, string argName, out List<string> result, List<string>? defaultValue = null)
    {
        var isThere = ReadArgs(args, argName, out string? text);
        // Empty entries stay: "a||b" gives three, the middle one empty.
        result = isThere ? [.. text!.Split('|')] : [];
        return isThere;
    }

    /// <summary>
    /// For switches without a value: it is true even for a name that stands last, where ReadArgs
    /// returns false.
    /// </summary>
    public static bool IsArgsProvided(string[]? args, string argName) => args is not null && Array.IndexOf(args, argName) >= 0;

    private static bool Read<T>(IDictionary<string, object?>? config, string name, out T result, T otherwise, Func<object?, T> convert)
    {
        result = otherwise;
        if (config is null || !config.TryGetValue(name, out var value))
            return false;
        // Runs for a null value, too, so each conversion decides what null means. What it throws
        // goes on to the caller.
        result = convert(value);
        return true;
    }
}
