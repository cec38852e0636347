namespace Torvane;

/// <summary>A place on a character's model where equipment hangs.</summary>
public partial struct EquipmentContainer
{
    public string? equipSocket;
    public Transform? transform;
    /// <summary>Shown while nothing is equipped there, as a bare head.</summary>
    public GameObject? defaultModel;
    /// <summary>Parts of the model itself that equipment can show.</summary>
    public GameObject[]? instantiatedObjects;
    public EquipmentInstantiatedObjectGroup? defaultInstantiatedObjectGroup;
    public EquipmentInstantiatedObjectGroup[]? instantiatedObjectGroups;
}
