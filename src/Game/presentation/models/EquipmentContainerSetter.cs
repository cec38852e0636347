/*
 * Builds an EquipmentContainer from its own object and fields and stores it in a character model's
 * equipmentContainers. Entries are matched by transform and not by name, so renaming the object
 * and applying again updates its entry instead of adding a second.
 */
namespace Torvane;

/// <summary>For tools: makes its object a place where a character's equipment hangs.</summary>
public partial class EquipmentContainerSetter : Component
{
    public GameObject? defaultModel;
    public GameObject[] instantiatedObjects = [];
    public EquipmentInstantiatedObjectGroup? defaultInstantiatedObjectGroup;
    public EquipmentInstantiatedObjectGroup[] instantiatedObjectGroups = [];

    public void ApplyToCharacterModel(BaseCharacterModel? characterModel)
    {
        if (!characterModel.Exists())
            return;
        var containers = (characterModel.equipmentContainers ?? []).ToList();
        var own = new EquipmentContainer
        {
            equipSocket = GameObject.Name,
            transform = Transform,
            defaultModel = defaultModel,
            instantiatedObjects = instantiatedObjects,
            defaultInstantiatedObjectGroup = defaultInstantiatedObjectGroup,
            instantiatedObjectGroups = instantiatedObjectGroups,
        };
        var index = containers.FindIndex(container => container.transform == Transform);
        // A match is replaced whole, so values changed by hand in the old entry give way to the
        // fields of this setter.
        if (index < 0)
            containers.Add(own);
        else
            containers[index] = own;
        characterModel.equipmentContainers = [.. containers];
    }
}
