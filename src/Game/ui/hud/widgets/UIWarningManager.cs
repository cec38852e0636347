namespace Torvane;

public partial class UIWarningManager : Component
{
    public GameObject? uiElementOverweight;

    private LocalizedTextUI? reason;

    protected override void OnFrame()
    {
        if (uiElementOverweight is null || GameInstance.PlayingCharacterEntity.GetCaches() is not { } caches)
            return;
        if (caches.IsOverweight)
            SayWhy(caches);
        uiElementOverweight.SetActive(caches.IsOverweight);
    }

    // A bag can be full of light things.
    private void SayWhy(CharacterDataCache caches)
    {
        var isTooHeavy = GameInstance.Singleton.IsLimitInventoryWeight && caches.TotalItemWeight > caches.LimitItemWeight;
        var key = isTooHeavy ? "TEXT_OVERWEIGHT" : "TEXT_TOO_MANY_THINGS";
        reason ??= uiElementOverweight!.GetInChildren<LocalizedTextUI>(includeInactive: true);
        if (reason is null || reason.key == key)
            return;
        reason.key = key;
        reason.SetLocalizedText();
    }
}
