namespace Torvane;

/// <summary>Something that a player shows of himself, if he has earned it.</summary>
public abstract partial class PlayerLook<T> : DefinitionIcon<T> where T : BaseGameData
{
    public TextWrapper? uiTextTitle;
    public GameObject[] lockedObjects = [];
    public GameObject[] unlockedObjects = [];

    protected override void UpdateData()
    {
        base.UpdateData();
        uiTextTitle?.text = Shown?.Title ?? "";
    }

    public void SetIsLocked(bool isLocked)
    {
        lockedObjects.SetActive(isLocked, otherwise: unlockedObjects);
    }
}
