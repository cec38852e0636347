using System.Runtime.InteropServices;
using Engine.Pictures;

namespace Torvane;

public partial class EquipmentEntity
{
    /// <summary>Takes over what older documents say, and how the object looks if they say nothing. True if anything changed.</summary>
    public bool MigrateMaterials()
    {
        if (!TryGet<View>(out var view))
            return false;
        var hasChanged = defaultMaterials.Length == 0;
        if (hasChanged)
            defaultMaterials = [new() { renderer = view, materials = [view.Material] }];
        foreach (ref var effect in CollectionsMarshal.AsSpan(effects))
        {
            if (effect.materials is not { Length: > 0 } || effect.equipmentMaterials is { Length: > 0 })
                continue;
            effect.equipmentMaterials = [new() { renderer = view, materials = effect.materials }];
            hasChanged = true;
        }
        return hasChanged;
    }
}
