using Torvane;

namespace Brevant;

/// <summary>
/// Decides when something may open that the player hasn't asked for, like a lesson's talk, a reward or an offer: one at a time,
/// while nothing else is open, and in peace. Only death doesn't wait.
/// </summary>
public static class Unasked
{
    /// <summary>For what wants an answer: the player has to stand about.</summary>
    public static bool MayOpen => TutorialManager.Instance.IsPlayerFree && MayTell;

    /// <summary>In a fight, a talk or a trade, and in death: then what stands there already isn't seen, either.</summary>
    public static bool IsBusy =>
        NpcDialogPopup.Instance is not null
        || GameInstance.PlayingCharacterEntity is { IsDealing: true } or { Dueling.IsDueling: true } or { CurrentHp: <= 0 }
        || TutorialManager.Instance.IsInFight;

    /// <summary>For what is read in passing and leaves the controls alone.</summary>
    public static bool MayTell =>
        GameInstance.PlayingCharacterEntity is { } player
        && player.Exists()
        && !player.IsDead()
        && !HomeSystemController.IsPlayerAtHome
        && PanelAccess.IsNoneOpen
        && NpcDialogPopup.Instance is null
        && !TutorialRewardPopup.IsRead
        && !GameplayScreen.AreKeysTaken
        && !TutorialManager.Instance.IsInFight
        && !(PlayerCharacterController.Current is { } controller
            && (TutorialManager.Instance.HasPlayerSettled ? controller.IsFoeAfterUs() : controller.IsThreatened()));
}
