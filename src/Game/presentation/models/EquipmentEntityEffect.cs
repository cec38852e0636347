using Engine.Pictures;

namespace Torvane;

/// <summary>How equipment looks from a level on.</summary>
public partial struct EquipmentEntityEffect : IComparable<EquipmentEntityEffect>
{
    public int level;

    /// <summary>Older documents give them so, for the object's own view.</summary>
    public Material[]? materials;

    public MaterialCollection[]? equipmentMaterials;
    public GameObject[]? effectObjects;

    public readonly void ApplyMaterials() => equipmentMaterials.ApplyMaterials();

    public readonly int CompareTo(EquipmentEntityEffect other) => level.CompareTo(other.level);
}
