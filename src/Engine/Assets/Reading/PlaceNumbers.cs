namespace Engine;

/// <summary>Numbers the objects of a scene by their path, so that adding one leaves the others' numbers alone.</summary>
internal static class PlaceNumbers
{
    public static void Give(GameObject item, string path) => Give(item, path, []);

    private static void Give(GameObject item, string path, HashSet<uint> given)
    {
        var hash = 2166136261u;
        foreach (var letter in path)
            hash = (hash ^ letter) * 16777619;
        while (hash == 0 || !given.Add(hash))
            hash++;
        item.PlaceNumber = hash;
        var before = new Dictionary<string, int>();
        foreach (var child in item.Transform.Children)
        {
            var name = child.GameObject.Name;
            var place = before[name] = before.GetValueOrDefault(name) + 1;
            Give(child.GameObject, $"{path}/{name}#{place}", given);
        }
    }
}
