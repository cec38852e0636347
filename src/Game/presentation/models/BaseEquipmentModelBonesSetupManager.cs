namespace Torvane;

/// <summary>Makes worn equipment move with its wearer.</summary>
public abstract partial class BaseEquipmentModelBonesSetupManager : Definition
{
    public abstract void Setup(
        BaseCharacterModel characterModel,
        EquipmentModel equipmentModel,
        GameObject? instantiatedObject,
        BaseEquipmentEntity? instantiatedEntity,
        EquipmentInstantiatedObjectGroup? instantiatedObjectGroup,
        EquipmentContainer equipmentContainer
    );
}
