namespace Engine.Storage;

/// <summary>A save file lacks something that is required, or isn't one at all.</summary>
public sealed class SaveException(string message, Exception? inner = null) : Exception(message, inner)
{
    /// <summary>The file, where it's known.</summary>
    public string Path { get; init; } = "";
}
