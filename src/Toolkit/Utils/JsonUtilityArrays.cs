using Engine.Storage;

namespace Toolkit;

/// <summary>Arrays in JSON as an object with one member, for readers that take no bare array.</summary>
public static class JsonUtilityArrays
{
    public static string ToJson<T>(T[] array) => ToJson(array, prettyPrint: false);

    public static string ToJson<T>(T[] array, bool prettyPrint) => Json.ToJson(new Wrapper<T> { Items = array }, prettyPrint);

    public static T[]? FromJson<T>(string json) => Json.FromJson<Wrapper<T>>(json)?.Items;

    [Serializable]
    private sealed class Wrapper<T>
    {
        public T[]? Items;
    }
}
