/*
 * Reads raw files through AddressableHelper and turns them into records, rows or text. Nothing
 * here goes into the controller's tables, so each call asks the helper again. Failures are logged
 * with the path and come back as null, or as an empty string for text.
 */
using Engine.Storage;

namespace Torvane;

// Files that aren't authored here.
public static partial class ResourceController
{
    /// <summary>A record read from a JSON file.</summary>
    public static async Task<T?> GetDataAddressable<T>(string filePath) where T : class =>
        ReadData<T>(await AddressableHelper.LoadAssetAsync<RawFile>(filePath), filePath, "GetDataAddressable");

    /// <summary>Rows read from a file of serialised objects. Their class is given here; the file chooses nothing.</summary>
    public static async Task<List<T>?> GetBinaryDataAddressable<T>(string filePath) where T : class, new()
    {
        // T's public instance fields must be int and named as in the file, because BinaryRows
        // fills them by name.
        var file = await AddressableHelper.LoadAssetAsync<RawFile>(filePath);
        if (file is null)
            Log.Error($"GetBinaryDataAddressable failed: {filePath} not found");
        else if (BinaryRows.TryRead<T>(file.Bytes, out var rows))
            return rows;
        else
            Log.Error($"GetBinaryDataAddressable Deserialize failed: {filePath}");
        return null;
    }

    public static async Task<string> GetTextAddressables(string filePath)
    {
        // A missing file and an empty one look alike to the caller, since both give an empty
        // string; only the log tells them apart.
        var file = await AddressableHelper.LoadAssetAsync<RawFile>(filePath);
        if (file is null)
            Log.Error($"GetTextAddressable failed: {filePath} not found");
        else if (file.Text.Length == 0)
            Log.Error($"GetTextAddressable failed: {filePath} is empty");
        return file?.Text ?? "";
    }

    /// <summary>
    /// Shared by GetDataAddressable and GetData, which differ in how they load the file;
    /// 'operation' only names the caller in the log. The empty check comes before parsing so that
    /// the log can tell an empty file from malformed JSON, whose whole text is logged.
    /// </summary>
    private static T? ReadData<T>(RawFile? file, string filePath, string operation) where T : class
    {
        if (file is null)
            Log.Error($"{operation} failed: {filePath} not found");
        else if (file.Text.Length == 0)
            Log.Error($"{operation} failed: {filePath} is empty");
        else if (Json.TryFromJson<T>(file.Text, out var data))
            return data;
        else
            Log.Error($"{operation} failed: {filePath} deserialize failed\n{file.Text}");
        return null;
    }
}
