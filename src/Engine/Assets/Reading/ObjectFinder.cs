using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Finds what &amp;Name or &amp;Path/To/It means at some place of a tree: the nearest object of that name, looked for on
/// and below the place itself, then its parent, and so on. So rows that look alike can each name their own label.
/// </summary>
internal static class ObjectFinder
{
    public static GameObject Find(string path, GameObject place, GameObject root)
    {
        if (path is "" or ".")
            return place;
        for (var at = place.Transform; at is not null; at = at == root.Transform ? null : at.Parent)
        {
            if (FindBelow(at, path) is { } found)
                return found;
        }
        var names = root.GetAllNames();
        throw new FormatException($"no object here is called '{path}'{Spelling.Nearest(path, names)}");
    }

    private static GameObject? FindBelow(Transform top, string path)
    {
        List<Transform> level = [top];
        while (level.Count > 0)
        {
            GameObject? found = null;
            var next = new List<Transform>();
            foreach (var item in CollectionsMarshal.AsSpan(level))
            {
                if (Match(item, path) is { } match)
                    found = found is null ? match : throw new FormatException($"several objects are called '{path}': write the path to the one you mean");
                next.AddRange(item.ChildList);
            }
            if (found is not null)
                return found;
            level = next;
        }
        return null;
    }

    private static GameObject? Match(Transform item, string path)
    {
        var name = item.GameObject.Name;
        if (!path.StartsWith(name, StringComparison.Ordinal))
            return null;
        if (path.Length == name.Length)
            return item.GameObject;
        return path[name.Length] == '/' ? item.Find(path[(name.Length + 1)..])?.GameObject : null;
    }

    private static List<string> GetAllNames(this GameObject top)
    {
        List<string> names = [top.Name];
        foreach (var child in top.Transform.ChildList)
            names.AddRange(child.GameObject.GetAllNames());
        return names;
    }
}
