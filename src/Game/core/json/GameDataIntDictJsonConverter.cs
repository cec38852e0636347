using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Torvane;

/// <summary>Amounts of game data as an object whose members are named by the data's ids.</summary>
public class GameDataIntDictJsonConverter<T>(Dictionary<int, T> collection) : JsonConverter where T : BaseGameData
{
    public override bool CanConvert(Type objectType) => objectType.IsAssignableTo(typeof(Dictionary<T, int>));

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer)
    {
        if (value is not Dictionary<T, int> amounts)
        {
            writer.WriteNull();
            return;
        }
        var written = new JObject();
        foreach (var (data, amount) in amounts)
            written.Add(data.Id, amount);
        written.WriteTo(writer);
    }

    /// <summary>Ids that are no longer known are left out.</summary>
    public override object? ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        if (reader.TokenType == JsonToken.Null)
            return null;
        var amounts = existingValue as Dictionary<T, int> ?? [];
        foreach (var (id, amount) in JObject.Load(reader))
        {
            if (id.Length == 0)
                throw new JsonSerializationException("An amount without an id");
            if (collection.TryGetValue(BaseGameData.MakeDataId(id), out var data))
                amounts.Add(data, (int)amount!);
        }
        return amounts;
    }
}
