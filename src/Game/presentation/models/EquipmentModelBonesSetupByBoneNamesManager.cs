namespace Torvane;

/// <summary>Equipment moves with the bones of the same names: those of what it replaces, else those of its wearer.</summary>
public partial class EquipmentModelBonesSetupByBoneNamesManager : BaseEquipmentModelBonesSetupManager
{
    protected override void SetupForObject(BaseCharacterModel characterModel, GameObject? instantiatedObject, EquipmentContainer equipmentContainer)
    {
        if (instantiatedObject.Exists() && TryGetWearer(characterModel, instantiatedObject, out var wearer))
            EquipmentModelBonesSetup.FindBones(instantiatedObject, equipmentContainer, wearer is null ? [] : [wearer], GetType().Name);
    }
}
