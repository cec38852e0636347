using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Engine.Storage;

/// <summary>A whole number in a field without a type of its own comes as int, as code wrote it, not as long.</summary>
internal sealed class LooseValues : JsonConverter
{
    public override bool CanWrite => false;

    public override bool CanConvert(Type type) => type == typeof(object);

    public override object? ReadJson(JsonReader reader, Type type, object? existing, JsonSerializer serializer) =>
        reader.TokenType switch
        {
            JsonToken.Integer when reader.Value is long and >= int.MinValue and <= int.MaxValue => (int)(long)reader.Value,
            JsonToken.StartObject or JsonToken.StartArray => JToken.ReadFrom(reader),
            _ => reader.Value,
        };

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
        throw new NotSupportedException();
}
