/*
 * Collects the prefabs that are to be pooled in PoolingObjectPrefabs; collections and equipment
 * models are first broken down into their descriptors or entities.
 */
namespace Torvane;

public partial class GameInstance
{
    public static void AddPoolingObjects(IEnumerable<IPoolDescriptor?>? poolingObjects)
    {
        foreach (var descriptor in poolingObjects ?? [])
        {
            // Lists may have gaps, and an entry that does not exist must not get into the set.
            if (descriptor.Exists())
                PoolingObjectPrefabs.Add(descriptor);
        }
    }

    public static void AddPoolingObjects(IEnumerable<IPoolDescriptorCollection>? collections)
    {
        // A null argument counts as empty here and in the overload above, so callers can pass
        // unset lists.
        foreach (var collection in collections ?? [])
            AddPoolingObjects(collection.PoolDescriptors);
    }

    public static void AddPoolingWeaponLaunchEffects(IEnumerable<EquipmentModel>? equipmentModels) =>
        AddPoolingObjects(equipmentModels?.Select(model => model.meshPrefab).GetComponents<BaseEquipmentEntity>());

    /// <summary>Brings the templates of worn and wielded things up to date that were authored long ago.</summary>
    public static void MigrateEquipmentEntities(IEnumerable<EquipmentModel>? equipmentModels)
    {
        foreach (var entity in (equipmentModels ?? []).Select(model => model.meshPrefab).GetComponents<EquipmentEntity>())
            entity.MigrateMaterials();
    }
}
