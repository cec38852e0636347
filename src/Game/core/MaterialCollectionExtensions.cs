/*
 * Applies each collection in array order; a null array counts as empty.
 */
namespace Torvane;

public static partial class MaterialCollectionExtensions
{
    public static void ApplyMaterials(this MaterialCollection[]? materials)
    {
        foreach (var collection in materials ?? [])
            collection.Apply();
    }
}
