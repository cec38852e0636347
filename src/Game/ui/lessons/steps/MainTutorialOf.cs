using Brevant;

namespace Torvane;

/// <summary>
/// What all steps of the main tutorial share: they wait until the player is where they take place, go on at the saved state,
/// speak, watch over their quest, and end. A step only says what happens in its states.
/// </summary>
public abstract class MainTutorial<TState>(TutorialPanel tutorialPanel, TutorialType tutorialType) : MainTutorial(tutorialPanel, tutorialType)
    where TState : struct, Enum
{
    protected const string FirstMap = "Map00_Zerezo_Country_Side_MapInfo";
    protected const string SecondMap = "Map01_New_Dawn_MapInfo";

    private const double LongestDelivery = 5;

    // What is ordered at a fire may wait for other things there.
    private const double LongestLack = 30;
    private const double BetweenLooks = 1;

    protected static readonly TState[] states = Enum.GetValues<TState>();

    protected StateManager<TState> state = null!;

    private Quest? quest;
    private double? lackingSince;
    private double nextLook;

    protected static TState End => states[^1];

    protected virtual string TutorialMap => FirstMap;

    protected virtual TState FirstState => states[1];

    /// <summary>Also when a later step has shown that the player knows this.</summary>
    protected virtual bool IsDone => Quests.CheckIsQuestCompelete(quest);

    /// <summary>What would come of it is of no use any more. Whoever has begun it may still do it.</summary>
    protected virtual bool IsOutgrown => false;

    /// <summary>Without what nobody gives him, a lesson is left out. Whoever loses it on his way keeps the quest, and others go on.</summary>
    protected virtual bool CanBeFollowed => true;

    /// <summary>Whether it may begin now.</summary>
    protected virtual bool IsTime => TutorialManager.Instance.IsTimeFor(quest);

    protected override bool IsKnown => Quests.GetCharacterQuest(quest) is null && HasAll(quest);

    protected override Quest? Quest => quest;

    public override void OnEnter()
    {
        quest = Quests.GetQuestById(tutorialType);
        state = new StateManager<TState>(true);
        state.AddProcess(states[0], CheckConditionProcess);
        AddStates();
        state.AddEnterMessage(End, EndEnter);
        state.Change(states[0]);
        base.OnEnter();
    }

    public override void Update()
    {
        state.Process();
        if (!HasBegun || Time.Now < nextLook)
            return;
        nextLook = Time.Now + BetweenLooks;
        if (CanBeFollowed || !HasWorkLeft(quest))
            lackingSince = null;
        else
            lackingSince ??= Time.Now;
        if (!GivesWay(quest) && !(Time.Now > lackingSince + LongestLack))
            return;
        FoundOut.Note(quest!.Id); // or it would be given again after the next journey
        state.Change(End);
    }

    public override void CheckConditionProcess()
    {
        if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists())
            return;
        LookWhetherKnown(quest);
        // Without a quest there is nothing to wait for.
        if (quest is null || IsDone || IsOutgrown && Quests.GetCharacterQuest(quest) is null)
            state.Change(End);
        else if (!IsSpared
            && !player.IsDead()
            && !HomeSystemController.IsPlayerAtHome
            && (string.IsNullOrEmpty(player.CurrentMapName) || player.CurrentMapName == TutorialMap))
        {
            if (IsTime)
                BeginOrLeaveOut();
        }
    }

    protected abstract void AddStates();

    /// <summary>The state at which it goes on after a pause, -1 for the first.</summary>
    protected virtual int ReadProgress() => TutorialManager.Instance.MainTutorialManager?.GetCurrentSave().TutorialPocess ?? -1;

    protected virtual void EndEnter() => callbackOnEndTutorial?.Invoke(tutorialType);

    protected void On(TState at, CALLBACK enter) => state.AddEnterMessage(at, enter);

    /// <summary>Says the words of a state, and goes on.</summary>
    protected void Say(TState words, Action? then) => OnPlayDialogue(words, then).Forget(EndLessons);

    protected virtual void Accept() => Quests.RequestAcceptQuest(quest);

    protected void Complete() => Quests.CompeleteQuest(quest);

    /// <summary>Hands the quest in once everything is done, then goes on.</summary>
    protected async Task FinishQuest(TState next, Action? then = null)
    {
        while (!Quests.CheckIsQuestCompelete(quest) && !await Fulfilled(quest))
            Log.Info($"{GetType().Name} waits for its quest");
        await BringBack();
        if (!await HandIn(quest))
        {
            GoBack();
            return;
        }
        // The player may have done it in his own way, while he was still being led. Thanks may wait for him, but nothing leads to them any more.
        Interrupt();
        CloseUI();
        then?.Invoke();
        state.Change(next);
    }

    /// <summary>Before a quest is handed in whose work is done.</summary>
    protected virtual Task BringBack() => Task.CompletedTask;

    // What the last lesson brought may be on its way.
    private void BeginOrLeaveOut()
    {
        if (CanBeFollowed || Quests.GetCharacterQuest(quest) is not null)
            Begin();
        else if (Time.Now > (lackingSince ??= Time.Now) + LongestDelivery)
            state.Change(End);
    }

    private void Begin()
    {
        HasBegun = true;
        OfferSkip(Skip);
        if (IsOnlyShown && HasGoneOn)
        {
            Complete();
            state.Change(End);
            return;
        }
        var saved = ReadProgress();
        state.Change(saved > 0 && saved < states.Length ? states[saved] : FirstState);
    }

    private void Skip()
    {
        Quests.GiveUp(quest);
        state.Change(End);
    }
}
