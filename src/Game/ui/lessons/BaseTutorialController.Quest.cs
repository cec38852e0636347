namespace Torvane;

// A lesson's quest, and the way out of both.
public abstract partial class BaseTutorialController
{
    private const double SecondsToGetQuest = 10;

    private Action? skip;

    protected static QuestPlayerManager Quests => QuestPlayerManager.instance!;

    /// <summary>Nobody is sent for what he has.</summary>
    protected static bool LiesInTheBag(Quest? quest) =>
        quest is not null && new CharacterQuest { dataId = quest.DataId }.IsAllTasksDone(GameInstance.PlayingCharacter, out _);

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
