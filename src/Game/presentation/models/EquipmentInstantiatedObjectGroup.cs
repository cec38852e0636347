namespace Torvane;

/// <summary>Parts of a model that are shown and hidden together.</summary>
public partial class EquipmentInstantiatedObjectGroup
{
    public GameObject[] instantiatedObjects = [];

    public void SetActive(bool isActive)
    {
        foreach (var instantiatedObject in instantiatedObjects)
        {
            if (instantiatedObject.Exists() && instantiatedObject.ActiveSelf != isActive)
                instantiatedObject.SetActive(isActive);
        }
    }
}
