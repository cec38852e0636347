namespace Torvane;

public partial class UIWarningManager : Component
{
    public GameObject? uiElementOverweight;

    protected override void OnFrame()
    {
        if (uiElementOverweight is not null && GameInstance.PlayingCharacterEntity.GetCaches() is { } caches)
            uiElementOverweight.SetActive(caches.IsOverweight);
    }
}
