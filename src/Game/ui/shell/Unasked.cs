using Torvane;

namespace Brevant;

/// <summary>
/// Decides when something may open that the player hasn't asked for, like a lesson's talk, a reward or an offer: one at a time,
/// while nothing else is open, and only while the player stands about in peace. Only death doesn't wait.
/// </summary>
public static class Unasked
{
    public static bool MayOpen =>
        GameInstance.PlayingCharacterEntity is { } player
        && player.Exists()
        && !player.IsDead()
        && !HomeSystemController.IsPlayerAtHome
        && PanelAccess.IsNoneOpen
        && NpcDialogPopup.Instance is null
        && !TutorialRewardPopup.IsRead
        && !GameplayScreen.AreKeysTaken
        && TutorialManager.Instance.IsPlayerFree
        && !(BasePlayerCharacterController.Singleton is PlayerCharacterController controller && controller.Exists() && controller.IsThreatened());
}
