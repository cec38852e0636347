/*
 * Hands a piece of equipment, and then each part of its object group, to SetupForObject, where a
 * subclass binds it to the wearer. On a flat map plane nothing is bound. TryGetWearer and WarnOf
 * help subclasses find the wearer's skinned mesh and log when the model offers none.
 */
using Engine.Pictures;

namespace Torvane;

/// <summary>Makes worn equipment move with its wearer.</summary>
public abstract partial class BaseEquipmentModelBonesSetupManager : Definition
{
    public virtual void Setup(
        BaseCharacterModel characterModel,
        EquipmentModel equipmentModel,
        GameObject? instantiatedObject,
        BaseEquipmentEntity? instantiatedEntity,
        EquipmentInstantiatedObjectGroup? instantiatedObjectGroup,
        EquipmentContainer equipmentContainer
    )
    {
        if (MapPlane.IsFlat)
            return;
        // The object is passed on even when it is null, so an implementation has to cope with
        // that.
        SetupForObject(characterModel, instantiatedObject, equipmentContainer);
        foreach (var part in instantiatedObjectGroup?.instantiatedObjects ?? [])
            SetupForObject(characterModel, part, equipmentContainer);
    }

    protected abstract void SetupForObject(BaseCharacterModel characterModel, GameObject? instantiatedObject, EquipmentContainer equipmentContainer);

    /// <summary>
    /// True says only that the model is of the kind that has a skinned mesh; wearer can still be
    /// null then, so callers must check both.
    /// </summary>
    protected bool TryGetWearer(BaseCharacterModel characterModel, GameObject equipment, out ModelView? wearer)
    {
        wearer = (characterModel as IModelWithSkinnedMeshRenderer)?.SkinnedMeshRenderer;
        if (characterModel is IModelWithSkinnedMeshRenderer)
            return true;
        WarnOf(characterModel, equipment, "skinned mesh");
        return false;
    }

    protected void WarnOf(BaseCharacterModel characterModel, GameObject equipment, string lack) =>
        Log.Warning($"[{GetType().Name}] Cannot setup bones for \"{equipment.Name}\", character model \"{characterModel.Name}\" is not a model with {lack}");
}
