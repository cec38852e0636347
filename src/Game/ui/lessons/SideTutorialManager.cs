/*
 * Gives each unplayed side lesson a state machine of its own, so several can wait at once while
 * Process drives them. TutorialManager asks PlaySideQuest first whenever a step ends; the first
 * waiting lesson whose condition holds is released, and the answer true keeps main and template
 * lessons from starting. When a step finishes, End records it in listAreadyPlay, saves, and
 * returns to TutorialManager for the next choice. That list, not the machines, decides what is
 * over, so it has to be loaded before the machines are made.
 */
using Brevant;
using QEL;

namespace Torvane;

/// <summary>
/// Short lessons that wait for their time. Between two others the first whose time has come may begin; once played, it's over
/// on this device.
/// </summary>
public partial class SideTutorialManager(TutorialPanel tutorialPanel)
{
    public const string saveSideTutorialkey = "saveSideTutorial";

    private readonly Dictionary<ESideTutorialType, StateMachine<ESideTutorialType>> interuptTutorialState = [];
    private List<ESideTutorialType> listAreadyPlay = [];

    public bool IsHaveTutorialPlaying { get; private set; }

    public void SetIsHaveTutorialPlaying(bool value) => IsHaveTutorialPlaying = value;

    public void Initialized()
    {
        listAreadyPlay = GetSaveSideTutorial();
        InitSideQuest();
    }

    public List<ESideTutorialType> GetSaveSideTutorial() => LessonMemory.Read<ESideTutorialType>(saveSideTutorialkey);

    public void SaveSideTutorial() => LessonMemory.Write(saveSideTutorialkey, listAreadyPlay);

    /// <summary>
    /// Needs listAreadyPlay filled, and runs once per manager: Add throws if an unplayed type
    /// already has its machine.
    /// </summary>
    public void InitSideQuest()
    {
        foreach (var type in Enum.GetValues<ESideTutorialType>())
        {
            if (listAreadyPlay.Contains(type) || GetChangeState(type) is not { } step)
                continue;
            var machine = new StateMachine<ESideTutorialType>(true, false);
            interuptTutorialState.Add(type, machine);
            step.SetCallbackEndTutorial(End);
            machine.Change(type, step);
        }
    }

    /// <summary>
    /// Builds a new step on each call, without its end callback; null means the type has no lesson
    /// here, and InitSideQuest then makes no machine for it.
    /// </summary>
    public SideTutorial? GetChangeState(ESideTutorialType newKey) => newKey switch
    {
        ESideTutorialType.IntroduceDailyQuestTutorial => new IntroduceDailyQuestTutorial(tutorialPanel, newKey),
        ESideTutorialType.WarningItemDropTutorial => new WarningItemDropTutorial(tutorialPanel, newKey),
        ESideTutorialType.WarningLostingEXPTutorial => new WarningLostingEXPTutorial(tutorialPanel, newKey),
        ESideTutorialType.StorageTutorial => new StorageTutorial(tutorialPanel, newKey),
        ESideTutorialType.CraftBagPart1Tutorial => new CraftBagTutorialPart1(tutorialPanel, newKey),
        ESideTutorialType.CraftBagPart2Tutorial => new CraftBagTutorialPart2(tutorialPanel, newKey),
        ESideTutorialType.HomeActivationTutorial => new HomeActivationTutorial(tutorialPanel, newKey),
        _ => null,
    };

    public void Process()
    {
        foreach (var (type, machine) in interuptTutorialState)
        {
            if (!listAreadyPlay.Contains(type))
                machine.Process();
        }
    }

    /// <summary>What shows that a character knows without having been told, where anything does.</summary>
    public static string? FindDeed(ESideTutorialType type) => type switch
    {
        ESideTutorialType.StorageTutorial => FoundOut.Storing,
        ESideTutorialType.HomeActivationTutorial => FoundOut.Home,
        _ => null,
    };

    internal LessonStage GetStage(ESideTutorialType type)
    {
        // Part 2 of the bag also counts as over when part 1 is listed but its quest isn't
        // complete. Without a QuestPlayerManager the comparison with false doesn't hold, so part 2
        // keeps waiting.
        if (listAreadyPlay.Contains(type) || type == ESideTutorialType.CraftBagPart2Tutorial && IsBagLeftOut())
            return LessonStage.Over;
        return interuptTutorialState[type].CurrentStateController is BaseTutorialController { HasBegun: true } ? LessonStage.Running : LessonStage.Waiting;
    }

    /// <summary>False if none has to begin now.</summary>
    public bool PlaySideQuest()
    {
        foreach (var (type, machine) in interuptTutorialState)
        {
            if (IsHaveTutorialPlaying || listAreadyPlay.Contains(type) || machine.CurrentStateController is not SideTutorial step || !step.IsPassCondition())
                continue;
            // Main and template steps must leave before this one is released, since PlaySideQuest
            // can be called without going through TutorialManager.NextTutorial.
            TutorialManager.Instance.Dispose();
            step.AllowedToPlay();
            return true;
        }
        return false;
    }

    public bool NextTutorial() => PlaySideQuest();

    public void Dispose()
    {
        foreach (var machine in interuptTutorialState.Values)
            machine.CurrentStateController?.OnLeave();
    }

    // Its first half was skipped, and the second only follows when that is done.
    private bool IsBagLeftOut() =>
        listAreadyPlay.Contains(ESideTutorialType.CraftBagPart1Tutorial)
        && QuestPlayerManager.instance?.CheckIsQuestCompelete(ESideTutorialType.CraftBagPart1Tutorial) == false;

    /// <summary>
    /// The type must be listed before NextTutorial, which comes straight back to PlaySideQuest and
    /// could otherwise pick the same step again. The machine stays in the dictionary, so loops over
    /// it aren't disturbed.
    /// </summary>
    private void End(ESideTutorialType finished)
    {
        interuptTutorialState[finished].CurrentStateController?.OnLeave();
        listAreadyPlay.Add(finished);
        SaveSideTutorial();
        TutorialManager.Instance.NextTutorial();
    }
}
