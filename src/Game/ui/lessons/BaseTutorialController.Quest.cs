namespace Torvane;

// A lesson's quest, and the way out of both.
public abstract partial class BaseTutorialController
{
    private const double SecondsToGetQuest = 10;

    private const double BetweenLooks = 1;

    // Whoever grows so much without doing it has chosen other work.
    private const int LevelsToWait = 2;

    private Action? skip;
    private double nextLook;
    private int levelAtBegin;

    protected static QuestPlayerManager Quests => QuestPlayerManager.instance!;

    protected virtual Quest? Quest => null;

    /// <summary>Whether the player has, or has done, what the lesson is there for.</summary>
    protected virtual bool IsKnown => false;

    /// <summary>Whoever knows it all gets the quest and its reward, but no talk.</summary>
    protected bool IsSpared { get; private set; }

    /// <summary>All that a quest asks for, before anybody has asked.</summary>
    protected static bool HasAll(Quest? quest) =>
        quest?.GetTasks(0) is { Length: > 0 }
        && new CharacterQuest { dataId = quest.DataId }.IsAllTasksDone(GameInstance.PlayingCharacter, out var endsWithTalk)
        && !endsWithTalk;

    /// <summary>Each frame before the lesson begins.</summary>
    protected void LookWhetherKnown(Quest? quest)
    {
        if (Time.Now < nextLook)
            return;
        nextLook = Time.Now + BetweenLooks;
        if (Quests.CheckIsQuestCompelete(quest))
            return;
        IsSpared = IsKnown;
        if (!IsSpared)
            return;
        Quests.RequestAcceptQuest(quest);
        Quests.CompeleteQuest(quest);
    }

    /// <summary>
    /// Until everything is done that the quest asks for. Whoever was killed at the wrong moment, or gave it up on his way, gets
    /// it again. False: he can't have it now.
    /// </summary>
    protected async Task<bool> Fulfilled(Quest? quest)
    {
        if (!IsTaken())
        {
            Quests.RequestAcceptQuest(quest);
            var latest = Time.Now + SecondsToGetQuest;
            await Wait.Until(() => IsTaken() || Time.Now > latest, UntilLeft);
            if (!IsTaken())
                return false;
        }
        return await WaitingQuestFinished(quest);

        bool IsTaken() => Quests.GetCharacterQuest(quest) is { isComplete: false };
    }

    /// <summary>False: what the quest asks for has been sold or used up a moment before, so there is work again.</summary>
    protected async Task<bool> HandIn(Quest? quest)
    {
        Quests.CompeleteQuest(quest);
        var latest = Time.Now + SecondsToGetQuest;
        await Wait.Until(() => !Quests.CheckIsAllTaskDone(quest) || Time.Now > latest, UntilLeft);
        return Quests.CheckIsQuestCompelete(quest) || Quests.CheckIsAllTaskDone(quest);
    }

    /// <summary>Work that the player leaves for later stays on his list, and others have something to teach meanwhile.</summary>
    protected bool GivesWay(Quest? quest) =>
        HasBegun
        && GameInstance.PlayingCharacter?.Level >= levelAtBegin + LevelsToWait
        && !IsLed
        && HasWorkLeft(quest);

    protected static bool HasWorkLeft(Quest? quest) =>
        quest?.GetTasks(0) is { Length: > 0 } && !Quests.CheckIsQuestCompelete(quest) && !Quests.CheckIsAllTaskDone(quest);

    /// <summary>As long as this step plays.</summary>
    protected void OfferSkip(Action skip)
    {
        this.skip = skip;
        tutorialPanel.SetCallbackOnSkipConfirm(skip);
    }

    // Steps that only wait are left together with the one that plays.
    private void WithdrawSkip()
    {
        if (skip is not null && tutorialPanel.Exists() && tutorialPanel.callbackOnClickConfirmSkip == skip)
            tutorialPanel.SetCallbackOnSkipConfirm(null);
        skip = null;
    }
}
