using Engine.Pictures;

namespace Torvane;

/// <summary>Equipment moves with the bones of the same names, first those of what it replaces.</summary>
public partial class EquipmentModelBonesSetupByBoneNamesManager : BaseEquipmentModelBonesSetupManager
{
    public override void Setup(
        BaseCharacterModel characterModel,
        EquipmentModel equipmentModel,
        GameObject? instantiatedObject,
        BaseEquipmentEntity? instantiatedEntity,
        EquipmentInstantiatedObjectGroup? instantiatedObjectGroup,
        EquipmentContainer equipmentContainer
    )
    {
        SetupForObject(characterModel, instantiatedObject, equipmentContainer);
        foreach (var part in instantiatedObjectGroup?.instantiatedObjects ?? [])
            SetupForObject(characterModel, part, equipmentContainer);
    }

    private static void SetupForObject(BaseCharacterModel characterModel, GameObject? instantiatedObject, EquipmentContainer equipmentContainer)
    {
        if (!instantiatedObject.Exists())
            return;
        if (characterModel is not IModelWithSkinnedMeshRenderer { SkinnedMeshRenderer: { } wearer })
        {
            Log.Warning(
                $"[{nameof(EquipmentModelBonesSetupByBoneNamesManager)}] Cannot setup bones for \"{instantiatedObject.Name}\", "
                    + $"character model \"{characterModel.Name}\" is not a model with skinned mesh"
            );
            return;
        }
        // Weapons have no bones: they hang on a hand.
        if (instantiatedObject.GetInChildren<ModelView>() is not { Model.Skeleton.Count: > 1 } worn)
            return;
        worn.Wear(equipmentContainer.defaultModel?.GetInChildren<ModelView>(includeInactive: true) ?? wearer);
    }
}
