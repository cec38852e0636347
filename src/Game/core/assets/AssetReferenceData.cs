namespace Torvane;

/// <summary>Assets that were asked for together, and their addresses.</summary>
public partial class AssetReferenceData
{
    public List<string> AssetReferences = [];
    public Array Assets = Array.Empty<object>();
}
