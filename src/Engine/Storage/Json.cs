using Newtonsoft.Json;

namespace Engine.Storage;

/// <summary>
/// JSON as the game's services and stored texts have it: names as declared, enums as numbers, lists of bytes as lists.
/// </summary>
public static class Json
{
    private static readonly JsonSerializerSettings fields = Settings(new JsonMembers(withProperties: false), NullValueHandling.Include);
    private static readonly JsonSerializerSettings all = Settings(new JsonMembers(withProperties: true), NullValueHandling.Ignore);

    /// <summary>The public fields in the order of their declaration, missing values as null.</summary>
    public static string ToJson(object? value, bool indented = false) =>
        JsonConvert.SerializeObject(value, indented ? Formatting.Indented : Formatting.None, fields);

    /// <summary>The form that the database's service reads: readable properties too, and no missing values.</summary>
    public static string ToDatabaseJson(object? value, bool indented = false) =>
        JsonConvert.SerializeObject(value, indented ? Formatting.Indented : Formatting.None, all);

    /// <summary>Reads either form. An empty text is nothing; one that doesn't fit throws a <see cref="FormatException"/>.</summary>
    public static T? FromJson<T>(string? text)
    {
        if (string.IsNullOrWhiteSpace(text))
            return default;
        try
        {
            return JsonConvert.DeserializeObject<T>(text, all);
        }
        catch (JsonException error)
        {
            throw new FormatException(error.Message, error);
        }
    }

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

    private static JsonSerializerSettings Settings(JsonMembers members, NullValueHandling nulls) => new()
    {
        ContractResolver = members,
        NullValueHandling = nulls,
        DateParseHandling = DateParseHandling.None, // a text that looks like a date is still a text
        Converters = { new LooseValues(), new ByteLists() },
    };
}
