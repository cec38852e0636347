namespace Torvane;

/// <summary>Something that a player shows of himself, if he has earned it.</summary>
public abstract partial class PlayerLook<T> : DefinitionIcon<T> where T : BaseGameData
{
    public GameObject[] lockedObjects = [];
    public GameObject[] unlockedObjects = [];

    public void SetIsLocked(bool isLocked)
    {
        foreach (var mark in lockedObjects)
            mark.SetActive(isLocked);
        foreach (var mark in unlockedObjects)
            mark.SetActive(!isLocked);
    }
}
