using Newtonsoft.Json;

namespace Engine.Storage;

/// <summary>
/// JSON as the game's services and stored texts have it: names as declared, enums as numbers, lists of bytes as lists.
/// </summary>
public static class Json
{
    private static readonly JsonSerializerSettings fields = Settings(new JsonMembers(withProperties: false), NullValueHandling.Include);
    private static readonly JsonSerializerSettings all = Settings(new JsonMembers(withProperties: true), NullValueHandling.Ignore);
    private static readonly JsonSerializerSettings whole = Settings(new JsonMembers(withProperties: true), NullValueHandling.Include);

    /// <summary>The public fields in the order of their declaration, missing values as null.</summary>
    public static string ToJson(object? value, bool indented = false) =>
        JsonConvert.SerializeObject(value, indented ? Formatting.Indented : Formatting.None, fields);

    /// <summary>The form that the database's service reads: readable properties too, and no missing values.</summary>
    public static string ToDatabaseJson(object? value, bool indented = false) =>
        JsonConvert.SerializeObject(value, indented ? Formatting.Indented : Formatting.None, all);

    /// <summary>Readable properties too, and missing values as null: what it's read back into has null where this has.</summary>
    public static string ToWholeJson(object? value) => JsonConvert.SerializeObject(value, Formatting.Indented, whole);

    /// <summary>As <see cref="FromJson"/>, but what the text says is null doesn't keep what the constructor gave it.</summary>
    public static T? FromWholeJson<T>(string? text) => Read<T>(text, whole);

    /// <summary>A copy by way of the whole form, so it takes whatever derived records add.</summary>
    public static T Copy<T>(T value) where T : class => FromWholeJson<T>(ToWholeJson(value))!;

    /// <summary>Reads the first two forms. An empty text is nothing; one that doesn't fit throws a <see cref="FormatException"/>.</summary>
    public static T? FromJson<T>(string? text) => Read<T>(text, all);

    /// <summary>False if there is nothing or it doesn't fit.</summary>
    public static bool TryFromJson<T>(string? text, [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out T? value)
    {
        try
        {
            value = FromJson<T>(text);
        }
        catch (FormatException)
        {
            value = default;
        }
        return value is not null;
    }

    private static T? Read<T>(string? text, JsonSerializerSettings settings)
    {
        if (string.IsNullOrWhiteSpace(text))
            return default;
        try
        {
            return JsonConvert.DeserializeObject<T>(text, settings);
        }
        catch (JsonException error)
        {
            throw new FormatException(error.Message, error);
        }
    }

    private static JsonSerializerSettings Settings(JsonMembers members, NullValueHandling nulls) => new()
    {
        ContractResolver = members,
        NullValueHandling = nulls,
        DateParseHandling = DateParseHandling.None, // a text that looks like a date is still a text
        Converters = { new LooseValues(), new ByteLists() },
    };
}
