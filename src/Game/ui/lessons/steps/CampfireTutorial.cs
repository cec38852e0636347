using Brevant;

namespace Torvane;

/// <summary>
/// Something is made at a fire. Whenever the player opens one, he is told about it and led to the thing; once it is made the
/// step goes on.
/// </summary>
public abstract class CampfireTutorial<TState>(TutorialPanel tutorialPanel, TutorialType tutorialType)
    : MainTutorial<TState>(tutorialPanel, tutorialType) where TState : struct, Enum
{
    // What was ordered shows in the quest a moment later.
    private const double TimeForOrder = 5;

    private double orderedAt = double.MinValue;
    private TState shown;
    private TState making;
    private bool hasYetToUseIt;

    /// <summary>Whoever made it while nobody taught him is paid, but still shown what to do with it.</summary>
    protected override bool IsDone => base.IsDone && (IsSpared || !hasYetToUseIt);

    public override void OnEnter()
    {
        base.OnEnter();
        hasYetToUseIt = base.ReadProgress() > Array.IndexOf(states, making);
    }

    public override void OnLeave()
    {
        base.OnLeave();
        UnsubscriptionOpenCampFire();
    }

    /// <summary>An order of which nothing came before the game was killed is placed again.</summary>
    protected override int ReadProgress()
    {
        var saved = base.ReadProgress();
        return saved > Array.IndexOf(states, making) && !Quests.CheckIsAllTaskDone(Quest) && !Quests.CheckIsQuestCompelete(Quest)
            ? Array.IndexOf(states, shown)
            : saved;
    }

    protected void SubscriptionOpenCampFire()
    {
        UnsubscriptionOpenCampFire();
        CraftStationEntity.OnOpenCampFire += OnOpenCampfire;
    }

    protected void UnsubscriptionOpenCampFire() => CraftStationEntity.OnOpenCampFire -= OnOpenCampfire;

    /// <summary>Points at what is to be made.</summary>
    protected abstract void Lead(CraftPopup craftPopup);

    /// <summary>The way to the fire, and the work at it.</summary>
    protected void AddFireStates(TState shown, TState making, TState next)
    {
        (this.shown, this.making) = (shown, making);
        On(shown, () => SendToFire(shown, Quest, () =>
        {
            LeadToFire(Quest).Forget(EndLessons);
            state.Change(making);
        }));
        On(making, () =>
        {
            Accept();
            SubscriptionOpenCampFire();
            FinishQuest(next, FinishMaking).Forget(EndLessons);
        });
    }

    /// <summary>The order is placed. Should nothing come of it, the next visit to a fire leads there again.</summary>
    protected void LeaveFire(CraftPopup craftPopup)
    {
        orderedAt = Time.Now;
        if (craftPopup.Exists())
            craftPopup.Close();
    }

    private void FinishMaking()
    {
        UnsubscriptionOpenCampFire();
        CraftPopup.Instance?.Close();
    }

    private void OnOpenCampfire(CraftPopup craftPopup, StationType stationType)
    {
        if (stationType == StationType.Campfire && Time.Now > orderedAt + TimeForOrder)
            Say(making, () => Lead(craftPopup));
    }
}
