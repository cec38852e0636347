/*
 * Describes one equipment socket and switches the model parts that belong to it. Single parts and
 * part groups work alike: the Activate methods take an index, switch all of their kind off, show
 * the chosen one and report whether they could. They leave the default model and default group
 * alone, which callers switch separately.
 */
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

    public readonly void SetActiveDefaultModel(bool isActive)
    {
        if (defaultModel.Exists())
            defaultModel.SetActive(isActive);
    }

    public readonly void SetActiveDefaultModelGroup(bool isActive) => defaultInstantiatedObjectGroup?.SetActive(isActive);

    public readonly void DeactivateInstantiatedObjects()
    {
        foreach (var part in instantiatedObjects ?? [])
        {
            if (part.Exists())
                part.SetActive(false);
        }
    }

    public readonly bool ActivateInstantiatedObject(int index)
    {
        // Runs before the index is checked, so a bad index leaves all the parts hidden and returns
        // false.
        DeactivateInstantiatedObjects();
        // The cast to uint covers negative indexes in the same test: -1 becomes 4294967295, which
        // is beyond any array length.
        if (instantiatedObjects is null || (uint)index >= (uint)instantiatedObjects.Length || !instantiatedObjects[index].Exists())
            return false;
        instantiatedObjects[index].SetActive(true);
        return true;
    }

    public readonly void DeactivateInstantiatedObjectGroups()
    {
        foreach (var group in instantiatedObjectGroups ?? [])
            group?.SetActive(false);
    }

    public readonly bool ActivateInstantiatedObjectGroup(int index)
    {
        DeactivateInstantiatedObjectGroups();
        // An empty slot in the array is treated like an index out of range, after the other groups
        // have already been switched off.
        if (instantiatedObjectGroups is null || (uint)index >= (uint)instantiatedObjectGroups.Length || instantiatedObjectGroups[index] is null)
            return false;
        instantiatedObjectGroups[index].SetActive(true);
        return true;
    }
}
