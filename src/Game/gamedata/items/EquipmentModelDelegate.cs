/*
 * Signature of the callback that EquipmentModel.InvokeOnInstantiated runs, passing itself as the
 * first argument.
 */
namespace Torvane;

public delegate void EquipmentModelDelegate(
    EquipmentModel model,
    GameObject? modelObject,
    BaseEquipmentEntity? equipmentEntity,
    EquipmentInstantiatedObjectGroup? instantiatedObjectGroup,
    EquipmentContainer equipmentContainer);
