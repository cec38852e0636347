using Engine.Storage;

namespace Toolkit;

/// <summary>Reads records that were delivered with the program.</summary>
public static class StreamingAssetLoader
{
    /// <summary>None if there is no such file. The reader says what it may hold: a file chooses no types.</summary>
    public static async Task<T?> DeserializeFromBinaryFile<T>(string fileName, SaveForms forms) where T : class
    {
        if (!Assets.Has(fileName))
        {
            Log.Error($"Failed to load:{fileName} error: there is no such file");
            return null;
        }
        return await Assets.LoadAsync<RawFile>(fileName).Task is { } file ? SaveFile.Read<T>(file.Bytes, forms) : null;
    }
}
