using Engine.Devices;
using Torvane;

namespace Brevant;

/// <summary>
/// Tells beginners how to walk, travel, roll, look around, run and fight, each until the player has done it once. The map comes as soon as he has
/// a long way to go, rolling as soon as he leaves the village, and at the latest with the first beast that will strike heavily.
/// </summary>
public sealed class FirstSteps : Component
{
    private const float Steps = 1;
    private const double AfterRescue = 4; // he still gets up
    private const int Walk = 0;
    private const int Travel = 1;
    private const int Roll = 2;
    private const int Look = 3;
    private const int Run = 4;
    private const int Fight = 5;

    [Authored] private GameObject[] hints = [];
    [Authored] private int endLevel;

    private Advice[] advice = [];
    private Practice[] practice = [];
    private bool isUnderstood;
    private Vector3? start;
    private double fallenUntil = double.NegativeInfinity;

    /// <summary>Shooters and flat games have other keys and another story.</summary>
    internal static bool IsOtherGame => MapPlane.IsFlat || BasePlayerCharacterController.Singleton is ShooterPlayerCharacterController;

    // On his first way he meets hares, but is told how to fight at his foe.
    private static bool IsTaughtOtherThings =>
        TutorialManager.Instance.MainTutorialManager?.CurrentTutorial < TutorialType.KillChickenTutorial;

    // Then there are more urgent things to say.
    private static bool IsFoeNear =>
        PlayerCharacterController.Current is { } controller && controller.IsFoeNear(FightHint.Near);

    private static bool IsHeavyBlowToCome =>
        PlayerCharacterController.Current is { } controller
        && controller.FindHunter(FightHint.Near) is { IsOpen: false } beast && Array.Exists(beast.CharacterDatabase.skills, static entry => entry.skill is HeavyBlow);

    // One thing at a time: a panel, news, or whoever the player has before him.
    private static bool IsReadingOther =>
        NpcDialogPopup.Instance is not null
        || DialogueSystemPopup.Instance is not null
        || TutorialRewardPopup.IsSeen
        || PanelAccess.IsAnyOver(new(0, 0, Screen.Width, Screen.Height))
        || BaseUISceneGameplay.Singleton is UISceneGameplay { uiTargetCharacter: { } target } && target.Exists() && target.IsVisible();

    protected override void OnStarted()
    {
        advice = Array.ConvertAll(hints, hint => new Advice($"Told{hint.Name}"));
        // Thumbs have controls that show what they do.
        isUnderstood = EnableForMobile.IsMobilePlatform() || IsOtherGame;
        practice = Array.ConvertAll(hints, hint => new Practice($"{hint.Name}Done", 1));
        foreach (var hint in hints)
            hint.SetActive(false);
    }

    protected override void OnFrame()
    {
        if (isUnderstood || GameInstance.PlayingCharacterEntity is not { } player || !player.Exists())
            return;
        isUnderstood = true;
        if (SeenBodies.IsAnyFallen || FriendOutOfSight.IsAnyFallen)
            fallenUntil = Time.Now + AfterRescue;
        hints[Roll].Get<Prompt>()!.Rank = IsHeavyBlowToCome ? PromptRank.Opening : PromptRank.Lesson;
        var isOneSeen = false;
        for (var i = 0; i < hints.Length; i++)
        {
            practice[i].Note(HasDone(i, player));
            // Whoever stands still may not know how to walk, however long he reads.
            var isNews = !practice[i].IsOver && (i == Walk || !advice[i].IsOver);
            isUnderstood &= !isNews;
            var isFitting = isNews && !isOneSeen && IsFitting(i, player);
            var isSeen = i == Walk ? isFitting : advice[i].MayBeGiven(isFitting);
            isOneSeen |= isSeen;
            hints[i].SetActive(isSeen);
        }
    }

    private bool HasDone(int hint, BasePlayerCharacterEntity player)
    {
        var place = player.EntityTransform.Position;
        return hint switch
        {
            Walk => Vector3.Distance(start ??= place, place) > Steps,
            Look => InputManager.GetButton("CameraRotate") || Mouse.IsLocked || Gamepads.AreUsed && InputManager.GetAxis("Mouse X", true) != 0,
            Roll => player.IsRolling,
            Run => PlayerCharacterController.Current is { IsSprinting: true },
            Travel => Errand.Goal is not null,
            _ => player.IsPlayingAttackOrUseSkillAnimation(),
        };
    }

    private bool IsFitting(int hint, BasePlayerCharacterEntity player) =>
        player.Level < endLevel && !player.IsStunned && !UIBlockController.IsBlockController() && hints[hint].Get<Prompt>()!.HasTurn
        && (hint == Roll && IsHeavyBlowToCome
            || !IsReadingOther && !IsFoeNear && !PlayerCharacterController.IsFighting && Time.Now >= fallenUntil && LowHealthEdge.FindDanger() == 0)
        && (hint is not (Roll or Run) || !player.IsInSafeArea) // on the way to his first foe
        && (hint != Travel || NavigatorPopup.LeadsFar)
        && (hint != Fight || !IsTaughtOtherThings && NameInWorld.IsAnyBeastNamed);
}
