namespace Torvane;

// What is kept. Letting go here takes nothing from others that hold the same asset.
public static partial class AddressableHelper
{
    private static readonly Dictionary<string, IOperation> keepHandleDict = [];
    private static readonly Dictionary<string, Dictionary<string, IOperation>> keepHandleKeyDict = [];

    /// <summary>Paths that contain one of these are never kept.</summary>
    public static string[] UnCleanResources { get; set; } = [];

    /// <summary>The first one of a path stays. What is never kept belongs to whoever awaits it.</summary>
    /// <param name="key">The group; empty for none.</param>
    public static void KeepHandle<T>(string path, string key, Operation<T> handle)
    {
        if (Array.Exists(UnCleanResources, path.Contains))
            handle.Release();
        else if (key.Length == 0)
            keepHandleDict.TryAdd(path, handle);
        else if (keepHandleKeyDict.TryGetValue(key, out var group))
            group.TryAdd(path, handle);
        else
            keepHandleKeyDict.Add(key, new() { [path] = handle });
    }

    public static T? GetKeepHandle<T>(string path, string key = "") where T : class
    {
        var handles = key.Length == 0 ? keepHandleDict : keepHandleKeyDict.GetValueOrDefault(key);
        return handles?.GetValueOrDefault(path)?.Result as T;
    }

    public static void ReleaseHandle(string key)
    {
        if (keepHandleDict.Remove(key, out var handle))
            handle.Release();
    }

    public static void ReleaseHandleGroup(string key)
    {
        if (keepHandleKeyDict.Remove(key, out var group))
            Release(group);
    }

    public static void ReleaseAll()
    {
        Release(keepHandleDict);
        foreach (var group in keepHandleKeyDict.Values)
            Release(group);
        keepHandleKeyDict.Clear();
    }

    private static void Release(Dictionary<string, IOperation> handles)
    {
        foreach (var handle in handles.Values)
            handle.Release();
        handles.Clear();
    }

    private static void Forget()
    {
        keepHandleDict.Clear();
        keepHandleKeyDict.Clear();
        filePathList.Clear();
        extList.Clear();
        (PreloadGroups, UnCleanResources, useDefaultKeyPath, sceneInstance) = (null, [], false, null);
    }
}
