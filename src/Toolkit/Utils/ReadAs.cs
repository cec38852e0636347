using Newtonsoft.Json;

namespace Toolkit;

/// <summary>Which class a stored member is read as if its own type is only a base.</summary>
internal sealed class ReadAs<T> : JsonConverter
{
    public override bool CanWrite => false;

    public override bool CanConvert(Type type) => type.IsAssignableFrom(typeof(T));

    public override object? ReadJson(JsonReader reader, Type type, object? existing, JsonSerializer serializer) => serializer.Deserialize<T>(reader);

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) => throw new NotSupportedException();
}
