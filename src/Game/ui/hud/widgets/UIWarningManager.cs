/*
 * Shows and hides two warnings, one for an overloaded bag and one for too few arrows, by looking
 * at the character about four times a second instead of listening for changes.
 */
using Brevant;
using Engine.Widgets;

namespace Torvane;

public partial class UIWarningManager : Component
{
    /// <summary>
    /// The limit itself is still enough: 29 warns, 30 doesn't.
    /// </summary>
    private const int FewShots = 30;
    private const double LookAgainDelay = 0.25;

    public GameObject? uiElementOverweight;
    public GameObject? uiElementAmmo;

    private double nextLook;

    protected override void OnFrame()
    {
        // Without a character or caches nextLook isn't moved, so the next frame tries again and
        // the warnings stay as they were.
        if (Time.UnscaledNow < nextLook || GameInstance.PlayingCharacterEntity is not { } character || character.GetCaches() is not { } caches)
            return;
        nextLook = Time.UnscaledNow + LookAgainDelay;
        // A bag can be full of light things.
        var isTooHeavy = GameInstance.Singleton.IsLimitInventoryWeight && caches.TotalItemWeight > caches.LimitItemWeight;
        // IsOverweight alone decides whether to warn, and the weight only picks the words: 40 of
        // 100 in weight, yet overweight, gives TEXT_TOO_MANY_THINGS.
        Warn(uiElementOverweight, caches.IsOverweight && !character.IsDead(), isTooHeavy ? "TEXT_OVERWEIGHT" : "TEXT_TOO_MANY_THINGS");
        WarnOfShots(character);
    }

    private void WarnOfShots(BasePlayerCharacterEntity character)
    {
        var isTrue = ArrowsForBow.Count(character) < FewShots && !character.IsDead();
        uiElementAmmo?.SetActive(isTrue);
        if (isTrue)
            uiElementAmmo?.GetInChildren<Label>(includeInactive: true)?.Text = ArrowsForBow.TellShortage(character);
    }

    private static void Warn(GameObject? warning, bool isTrue, string key)
    {
        warning?.SetActive(isTrue);
        // An unchanged key ends here, so the text is localised anew only when the reason changes.
        if (!isTrue || warning?.GetInChildren<LocalizedTextUI>(includeInactive: true) is not { } text || text.key == key)
            return;
        text.key = key;
        text.SetLocalizedText();
    }
}
