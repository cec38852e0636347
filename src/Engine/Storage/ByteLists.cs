/*
 * Turns byte arrays into JSON lists of numbers and back for the serializer settings in Json, which
 * register it as a converter.
 */
using Newtonsoft.Json;

namespace Engine.Storage;

/// <summary>Writes bytes as numbers; they would be one coded text otherwise. Both forms are read.</summary>
internal sealed class ByteLists : JsonConverter<byte[]>
{
    public override void WriteJson(JsonWriter writer, byte[]? value, JsonSerializer serializer)
    {
        if (value is null)
        {
            writer.WriteNull();
            return;
        }
        writer.WriteStartArray();
        foreach (var item in value)
            writer.WriteValue((int)item);
        writer.WriteEndArray();
    }

    public override byte[]? ReadJson(JsonReader reader, Type type, byte[]? existing, bool hasExisting, JsonSerializer serializer)
    {
        // A text is decoded as base64, and a malformed one throws the FormatException that
        // TryFromJson catches; null or a bare number gives null.
        if (reader.TokenType != JsonToken.StartArray)
            return reader.Value is string text ? Convert.FromBase64String(text) : null;
        return serializer.Deserialize<List<byte>>(reader)!.ToArray();
    }
}
