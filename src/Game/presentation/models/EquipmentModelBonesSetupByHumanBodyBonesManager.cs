/*
 * Gives equipment an updater that copies limb poses, and chooses where they come from: the model
 * that the equipment replaces if it has a view, else the character's animator.
 */
using Engine.Pictures;

namespace Torvane;

/// <summary>Equipment with a skeleton of its own copies the poses of its wearer's limbs.</summary>
public partial class EquipmentModelBonesSetupByHumanBodyBonesManager : BaseEquipmentModelBonesSetupManager
{
    protected override void SetupForObject(BaseCharacterModel characterModel, GameObject? instantiatedObject, EquipmentContainer equipmentContainer)
    {
        if (!instantiatedObject.Exists())
            return;
        if (characterModel is not IModelWithAnimator { Animator: var source })
        {
            WarnOf(characterModel, instantiatedObject, "animator");
            return;
        }
        if (equipmentContainer.defaultModel.Exists() && equipmentContainer.defaultModel.GetInChildren<ModelView>() is { } replaced)
            source = replaced;
        // An updater from an earlier setup is used again and keeps its predefined bones.
        var updater = instantiatedObject.Get<EquipmentModelBonesSetupByHumanBodyBonesUpdater>()
            ?? instantiatedObject.Add<EquipmentModelBonesSetupByHumanBodyBonesUpdater>();
        // Either view may be null, and then PrepareTransforms changes nothing.
        updater.PrepareTransforms(source, instantiatedObject.GetInChildren<ModelView>());
    }
}
