namespace Torvane;

/// <summary>How a piece of equipment looks on the character who wears it.</summary>
public partial class EquipmentModel
{
    /// <summary>Where on the character's model it hangs.</summary>
    public string? equipSocket;

    public bool useInstantiatedObject;
    public GameObject? meshPrefab;
    public int instantiatedObjectIndex;

    /// <summary>The highest wins where several want the same place.</summary>
    public byte priority;

    public bool doNotSetupBones;
    public BaseEquipmentModelBonesSetupManager? equipmentModelBonesSetupManager;
    public Vector3 localPosition;
    public Vector3 localEulerAngles;
    public bool doNotChangeScale;
    public Vector3 localScale = Vector3.One;
    public bool useSpecificSheathEquipWeaponSet;
    public byte specificSheathEquipWeaponSet;

    // Filled when the character's models are set up.
    [RunTime] public int indexOfModel = -1;
    [RunTime] public int itemDataId;
    [RunTime] public int itemLevel;
    [RunTime] public string? equipPosition;
    [RunTime] public EquipmentModelDelegate? onInstantiated;

    public EquipmentModel Clone() => (EquipmentModel)MemberwiseClone();

    public void InvokeOnInstantiated(
        GameObject? modelObject,
        BaseEquipmentEntity? equipmentEntity,
        EquipmentInstantiatedObjectGroup? instantiatedObjectGroup,
        EquipmentContainer equipmentContainer
    ) => onInstantiated?.Invoke(this, modelObject, equipmentEntity, instantiatedObjectGroup, equipmentContainer);
}
