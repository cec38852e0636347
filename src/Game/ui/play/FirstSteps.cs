using Engine.Devices;
using Engine.Storage;
using Torvane;

namespace Brevant;

/// <summary>Tells beginners how to walk, look around, roll and fight, each until the player has done it once.</summary>
public sealed class FirstSteps : Component
{
    private const string Learnt = "FirstSteps";
    private const float Steps = 1;
    private const int Roll = 2;
    private const int Fight = 3;

    [Authored] private GameObject[] hints = [];
    [Authored] private int endLevel;

    private Advice[] advice = [];
    private int learnt;
    private Vector3? start;

    /// <summary>Shooters and flat games have other keys and another story.</summary>
    internal static bool IsOtherGame => MapPlane.IsFlat || BasePlayerCharacterController.Singleton is ShooterPlayerCharacterController;

    /// <summary>Or another hint in its row does.</summary>
    internal bool IsTelling
    {
        get
        {
            foreach (var hint in Transform.Children)
            {
                if (hint.GameObject.ActiveSelf)
                    return GameObject.ActiveInHierarchy;
            }
            return false;
        }
    }

    // On his first way he meets hares, but is told how to fight at his foe.
    private static bool IsTaughtOtherThings =>
        TutorialManager.Instance.MainTutorialManager?.CurrentTutorial < TutorialType.KillChickenTutorial;

    // Then there are more urgent things to say.
    private static bool IsFoeNear =>
        BasePlayerCharacterController.Singleton is PlayerCharacterController controller && controller.Exists() && controller.IsFoeNear(FightHint.Near);

    // It says in the same place what to do.
    private static bool IsInEvent => BaseGameNetworkManager.CurrentMapInfo is ITimedMap;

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
        learnt = EnableForMobile.IsMobilePlatform() || IsOtherGame ? hints.Length : Preferences.GetInt(Learnt);
        Show();
    }

    protected override void OnFrame()
    {
        if (learnt >= hints.Length || GameInstance.PlayingCharacterEntity is not { } player || !player.Exists())
            return;
        if (HasDone(player) || advice[learnt].IsOver)
            Preferences.SetInt(Learnt, ++learnt);
        Show();
    }

    private bool HasDone(BasePlayerCharacterEntity player)
    {
        var place = player.EntityTransform.Position;
        return learnt switch
        {
            0 => Vector3.Distance(start ??= place, place) > Steps,
            1 => InputManager.GetButton("CameraRotate") || Mouse.IsLocked || Gamepads.AreUsed && InputManager.GetAxis("Mouse X", true) != 0,
            Roll => player.IsRolling,
            _ => player.IsPlayingAttackOrUseSkillAnimation(),
        };
    }

    private void Show()
    {
        for (var i = 0; i < hints.Length; i++)
            hints[i].SetActive(i == learnt && advice[i].MayBeGiven(IsFitting(i)));
    }

    private bool IsFitting(int hint) =>
        GameInstance.PlayingCharacterEntity is { } player && player.Level < endLevel
        && !IsReadingOther && !UIBlockController.IsBlockController() && !IsInEvent && !IsFoeNear && LowHealthEdge.FindDanger() == 0
        && (hint != Roll || !player.IsInSafeArea) // on the way to his first foe
        && (hint != Fight || !IsTaughtOtherThings && NameInWorld.IsAnyBeastNamed);
}
