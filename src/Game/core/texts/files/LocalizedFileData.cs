/*
 * Wraps one table of texts, which Update replaces as a whole; an unknown key comes back in
 * brackets.
 */
namespace Brevant;

/// <summary>The texts of one file.</summary>
public class LocalizedFileData(Dictionary<string, string> data)
{
    public Dictionary<string, string> data = data;

    public void Update(Dictionary<string, string> data) => this.data = data;

    public string GetValue(string key) => data.TryGetValue(key, out var text) ? text : $"[{key}]";

    public bool ContainKey(string key) => data.ContainsKey(key);
}
