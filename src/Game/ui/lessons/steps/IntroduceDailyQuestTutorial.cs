using Brevant;

namespace Torvane;

/// <summary>The way to who has work each day.</summary>
public class IntroduceDailyQuestTutorial(TutorialPanel tutorialPanel, ESideTutorialType tutorialType)
    : SideTutorial<IntroduceDailyQuestTutorialState>(tutorialPanel, tutorialType)
{
    private const string tutorialMap = "Map00_Zerezo_Country_Side_MapInfo";
    private const float distanceToNPC = 15;
    private const float distanceFromPlace = 2;
    private const int levelTraget = 2;

    private static readonly Vector3 postionNPC = new(111.782f, 5.616f, 136.396f);

    private NavigatorObject? NPCNavigator;
    private HashSet<int>? herWork;

    // On another map it would keep everything else waiting.
    protected override bool IsDue(BasePlayerCharacterEntity player) => player.Level >= levelTraget && player.CurrentMapName == tutorialMap;

    protected override bool IsDone => base.IsDone || HasWorkedForHer();

    // The talk with her is part of it.
    protected override bool IsLed => base.IsLed || IsTalkingToHer;

    protected override bool SpeaksInTalk => IsTalkingToHer;

    private bool IsTalkingToHer => NpcDialogPopup.Instance is not null && IsBeforeHer();

    protected override void AddStates()
    {
        On(IntroduceDailyQuestTutorialState.ShowNavigatorNPC, () =>
        {
            Accept();
            if (!HasGoneOn && IsBeforeHer())
            {
                state.Change(IntroduceDailyQuestTutorialState.IntroduceDailyQuest);
                return;
            }
            Send(IntroduceDailyQuestTutorialState.ShowNavigatorNPC, () =>
            {
                ShowWay().Forget(EndLessons);
                state.Change(IntroduceDailyQuestTutorialState.FocusTalkButtonNPC);
            });
        });
        state.AddProcess(IntroduceDailyQuestTutorialState.FocusTalkButtonNPC, LookAround);
        On(IntroduceDailyQuestTutorialState.IntroduceDailyQuest, () =>
        {
            if (IsTalkingToHer)
            {
                Greet(true);
                return;
            }
            ClearScreen();
            FocusButtonActivate(Greet).Forget(EndLessons);
        });
        On(IntroduceDailyQuestTutorialState.FocusDailyQuest, () => ShowFirstNotice().Forget(EndLessons));
    }

    // Whoever has found the board by himself isn't sent there.
    private bool HasWorkedForHer()
    {
        herWork ??= Quest?.GetTasks(0) is [{ npcEntity.Graph: { } talks }, ..]
            ? [.. talks.GetDialogs().OfType<NpcDialog>().Where(talk => talk.quest is not null).Select(talk => talk.quest!.DataId)]
            : [];
        var taken = GameInstance.PlayingCharacter?.Quests;
        for (var i = 0; i < taken?.Count; i++)
        {
            if (herWork.Contains(taken[i].dataId))
                return true;
        }
        return false;
    }

    protected override void EndEnter() => DelayEnd().Forget(EndLessons);

    // The notice is to be read, and taken, before somebody else speaks.
    private async Task DelayEnd()
    {
        await Wait.Until(() => NpcDialogPopup.Instance is null, UntilLeft);
        base.EndEnter();
    }

    private async Task ShowWay() => NPCNavigator = await AddNavigator(postionNPC, null);

    private void LookAround()
    {
        // Whoever talks to her needn't be shown how.
        if (NPCNavigator.Exists() && IsTalkingToHer)
        {
            Greet(true);
            return;
        }
        if (HasGoneOn || !NPCNavigator.Exists() || !TutorialManager.Instance.IsPlayerFree
            || ControllerConsolePanel.Instance is not { ActivateButton.GameObject.ActiveInHierarchy: true } || !HasSomebodyToTalkTo())
            return;
        if (BasePlayerCharacterController.Singleton?.MovementTransform is { } player && Vector3.Distance(player.Position, postionNPC) < distanceToNPC)
            state.Change(IntroduceDailyQuestTutorialState.IntroduceDailyQuest);
    }

    // The button is there for fires and portals, too.
    private bool HasSomebodyToTalkTo() => IsNpcNear(distanceToNPC);

    private bool IsBeforeHer() => IsNpcNear(distanceFromPlace);

    private bool IsNpcNear(float distance)
    {
        foreach (var entity in controller?.ActivatableEntityDetector?.activatableEntities ?? [])
        {
            if (entity is NpcEntity npc && npc.CanActivate() && Vector3.Distance(npc.EntityTransform.Position, postionNPC) < distance)
                return true;
        }
        return false;
    }

    private void Greet(bool succeed)
    {
        RemoveNavigator(NPCNavigator);
        if (succeed)
            Say(IntroduceDailyQuestTutorialState.IntroduceDailyQuest, () => state.Change(IntroduceDailyQuestTutorialState.FocusDailyQuest));
        else
            state.Change(End);
    }

    private async Task ShowFirstNotice()
    {
        var left = UntilLeft;
        await Soon(() => FirstAnswer() is not null);
        // She may have been too far away to answer, or the talk has ended.
        if (FirstAnswer() is null)
        {
            GoBack();
            return;
        }
        // A hasty click must not end the talk before it has been shown.
        var shown = await Open<UIFocusSystemPanel>();
        await Wait.Frames(FramesToSettle, left);
        if (FirstAnswer() is { } first)
            shown?.FocusSystem.WaituntilClickFocusTranform(first.Transform, EShapeType.RECT, () => { });
        // Whoever takes it before she has finished needn't hear the rest.
        shown?.FocusSystem.SetCallbackOnLost(static () => DialogueSystemPopup.Instance?.End());
        await Said(IntroduceDailyQuestTutorialState.FocusDailyQuest);
        shown?.Close();
        Finish();
    }

    // Those of earlier talks are kept, hidden.
    private static GameObject? FirstAnswer() =>
        NpcDialogPopup.Instance?.UINPCDialog?.CacheMenuList.Uis is [{ ActiveInHierarchy: true } first, ..] ? first : null;
}
