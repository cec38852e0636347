using Engine.Pictures;

namespace Torvane;

/// <summary>Equipment takes over the bones of what it replaces, or of its wearer, one by one. Their skeletons must be alike.</summary>
public partial class EquipmentModelBonesSetupByBonesListReplacingManager : BaseEquipmentModelBonesSetupManager
{
    protected override void SetupForObject(BaseCharacterModel characterModel, GameObject? instantiatedObject, EquipmentContainer equipmentContainer)
    {
        if (!instantiatedObject.Exists()
            || !TryGetWearer(characterModel, instantiatedObject, out var wearer)
            || wearer is null
            || instantiatedObject.GetInChildren<ModelView>() is not { } worn)
            return;
        var replaced = equipmentContainer.defaultModel.Exists() ? equipmentContainer.defaultModel.GetInChildren<ModelView>() : null;
        worn.MoveWith((replaced ?? wearer).Bones);
    }
}
