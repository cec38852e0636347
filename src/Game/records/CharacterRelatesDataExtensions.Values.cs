/*
 * Reads and writes single custom values in lists that serve as small dictionaries, with the hashed
 * key as the key. Both directions find the entry through IndexOf; SetValue then hands the index
 * and a new entry to Put, which replaces or appends.
 */
namespace Torvane;

// Values of other features under hashed names. A key keeps its place.
public static partial class CharacterRelatesDataExtensions
{
    /// <summary>
    /// A missing key gives the default and adds nothing to the list.
    /// </summary>
    public static bool GetValue(this IList<CharacterDataBoolean> list, int hashedKey, bool defaultValue)
    {
        var index = list.IndexOf(hashedKey);
        return index >= 0 ? list[index].value : defaultValue;
    }

    public static void SetValue(this IList<CharacterDataBoolean> list, int hashedKey, bool value) =>
        list.Put(list.IndexOf(hashedKey), CharacterDataBoolean.Create(hashedKey, value));

    public static int GetValue(this IList<CharacterDataInt32> list, int hashedKey, int defaultValue)
    {
        var index = list.IndexOf(hashedKey);
        return index >= 0 ? list[index].value : defaultValue;
    }

    public static void SetValue(this IList<CharacterDataInt32> list, int hashedKey, int value) =>
        list.Put(list.IndexOf(hashedKey), CharacterDataInt32.Create(hashedKey, value));

    public static float GetValue(this IList<CharacterDataFloat32> list, int hashedKey, float defaultValue)
    {
        var index = list.IndexOf(hashedKey);
        return index >= 0 ? list[index].value : defaultValue;
    }

    public static void SetValue(this IList<CharacterDataFloat32> list, int hashedKey, float value) =>
        list.Put(list.IndexOf(hashedKey), CharacterDataFloat32.Create(hashedKey, value));

    /// <summary>
    /// With keys 7 and 9, setting 9 replaces index 1, while setting 5 arrives with -1 and is
    /// appended at index 2. Assigning a whole entry goes through the list's indexer.
    /// </summary>
    private static void Put<T>(this IList<T> list, int index, T entry)
    {
        if (index >= 0)
            list[index] = entry;
        else
            list.Add(entry);
    }
}
