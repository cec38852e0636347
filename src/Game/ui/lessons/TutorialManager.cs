using Brevant;

namespace Torvane;

/// <summary>
/// The player's lessons, made anew on each map. Whenever a step ends it decides what comes next.
/// </summary>
public partial class TutorialManager
{
    private const int LevelOfPromotion = 8;

    /// <summary>Seconds in which the land belongs to whoever has just come.</summary>
    private const double BeforeOffers = 600;

    /// <summary>Between two lessons the player plays, and for longer with each level.</summary>
    private const double Rest = 120;

    private const double LongestRest = 600;
    private const double TimeToArrive = 4;

    // Whoever has listened is about to do something: to answer a friend, or to go where he was sent.
    private const double OwnMoment = 6;
    private const double LongestAnswer = 12; // to wait for; after that he has something else to do
    private const double Over = double.MinValue;

    private const int LevelOfNewcomers = 3;

    // From where a map begins: there its teacher stands.
    private const float AtTheTeacher = 14;
    private const float Away = 25;
    private const float WithinCall = 60; // whoever ran off at once still hears for what

    // Whoever goes farther has something else to do.
    private const float InTalk = 5;

    private static TutorialManager? instance;

    private MainTutorialManager? mainTutorialManager;
    private SideTutorialManager? sideTutorialManager;
    private TemplateTutorialManager? templateTutorialManager;
    private AwaitTutorialManager? awaitTutorialmanager;
    private FreeMoment freeMoment = new();
    private double quietUntil;
    private double answerDueUntil;
    private double lastWords = double.MinValue;
    private bool isAway;
    private bool isAtTeacher;
    private bool isWithinCall;
    private Vector3? expectedAt;

    public static TutorialManager Instance => instance ??= new TutorialManager();

    public MainTutorialManager? MainTutorialManager => mainTutorialManager;

    public SideTutorialManager? SideTutorialManager => sideTutorialManager;

    public TemplateTutorialManager? TemplateTutorialManager => templateTutorialManager;

    public TutorialPanel? Panel { get; private set; }

    /// <summary>Where this map's lessons are given.</summary>
    internal bool IsAtTeacher => isAtTeacher;

    /// <summary>Whether anybody may speak to the player now.</summary>
    public bool IsPlayerFree => freeMoment.HasCome || Time.Now < answerDueUntil && freeMoment.HasComeForAnswer;

    /// <summary>For whom whatever he is about to do won't work.</summary>
    internal bool HasPlayerStopped => freeMoment.HasComeForAnswer;

    /// <summary>For whom a beast that doesn't see him where he is, like a rooster in his pen, is no danger.</summary>
    internal bool HasPlayerSettled => freeMoment.HasSettled;

    /// <summary>Whether there is a fight here, or was until a moment ago.</summary>
    public bool IsInFight => freeMoment.IsInFight;

    /// <summary>
    /// Whether a lesson may begin: some time after the last one, unless it is urgent, and while the player stands about with
    /// nothing to do. One that has begun before goes on wherever he is. What is urgent waits until he is among people, and nobody teaches
    /// in the middle of an event.
    /// </summary>
    public bool IsTimeFor(Quest? lesson, bool isUrgent = false) =>
        (isUrgent && GameInstance.PlayingCharacterEntity is { IsInSafeArea: true } || HasRested(lesson))
        && (Time.Now - lastWords >= OwnMoment || quietUntil == Over || IsTaken(lesson))
        && (freeMoment.HasStayed || quietUntil == Over || Time.Now < answerDueUntil || IsExpected || IsTaken(lesson))
        && BaseGameNetworkManager.CurrentMapInfo is not ITimedMap
        && Unasked.MayOpen;

    /// <summary>Whether a newcomer may be called to, even if he doesn't stop: only words that take nothing from him.</summary>
    internal bool IsNewcomerPassing => IsNewcomer && isWithinCall && HasArrived && !FreeMoment.IsWithSomebody && Unasked.MayTell;

    private bool HasArrived => Time.Now >= quietUntil && BaseGameNetworkManager.CurrentMapInfo is not ITimedMap;

    private static int Level => GameInstance.PlayingCharacterEntity?.Level ?? 1;

    private static bool IsNewcomer => Level <= LevelOfNewcomers;

    /// <summary>On entering a map, when it is seen.</summary>
    public async Task Initialized()
    {
        (freeMoment, quietUntil, answerDueUntil) = (new FreeMoment(), 0, 0);
        if (UIManager.Instance is not { } ui || await ui.CreatePanel<TutorialPanel>() is not { } panel)
            return;
        Panel = panel;
        await panel.Initialized();
        await Wait.Until(() => GameInstance.PlayingCharacterEntity.Exists() || !panel.Exists());
        if (IsOver(panel))
            return;
        if (!IsUnwanted())
            MakeManagers(panel);
        areLessonsKnown = true;
        NextTutorial();
        quietUntil = Time.Now + (IsNewcomer ? TimeToArrive : Rest);
        OfferLater(panel).Forget();
    }

    /// <summary>Each frame, by the panel.</summary>
    public void Process()
    {
        freeMoment.Watch();
        if (Panel is { IsHeld: true } || DialogueSystemPopup.Instance is not null)
            lastWords = Time.Now;
        WatchReturn();
        SettleQuests();
        mainTutorialManager?.Process();
        sideTutorialManager?.Process();
        templateTutorialManager?.Process();
        awaitTutorialmanager?.Process();
    }

    /// <param name="isAtOnce">The last one was left out, so nobody needs a rest from it.</param>
    public void NextTutorial(bool isAtOnce = false)
    {
        if (!isAtOnce)
            (quietUntil, isAway) = (Time.Now + Math.Min(Rest * Level, LongestRest), false);
        Dispose();
        if (sideTutorialManager?.PlaySideQuest() != true && mainTutorialManager?.NextTutorial() != true)
            templateTutorialManager?.PlayTemplateQuest();
    }

    public void Dispose()
    {
        mainTutorialManager?.Dispose();
        templateTutorialManager?.Dispose();
    }

    public void ClearTutorial()
    {
        sideTutorialManager?.Dispose();
        Dispose();
        instance = null;
    }

    /// <summary>For who knows the game already.</summary>
    public async Task ShowPomotionPopup()
    {
        if (Level < LevelOfPromotion)
            return;
        await Wait.Until(() => instance != this || MayOffer);
        if (instance != this || UIManager.Instance is not { } ui)
            return;
        var popup = await ui.CreateDialog<PromotionPopup>();
        popup?.MakeWay(); // the player may have opened something while it was fetched
        await Wait.Until(() => !popup.Exists());
    }

    // All at the same moment: whoever stood about a while ago may be in a talk by now.
    private bool MayOffer =>
        freeMoment.IsIdle
        && Unasked.MayOpen
        && Panel is not { IsHeld: true }
        && DialogueSystemPopup.Instance is null
        && GameInstance.PlayingCharacterEntity is { IsInSafeArea: true };

    private bool HasRested(Quest? lesson) =>
        quietUntil == Over
        || Time.Now >= quietUntil && (isAtTeacher || IsTaken(lesson));

    private static bool IsTaken(Quest? lesson) => QuestPlayerManager.instance?.GetCharacterQuest(lesson) is { isComplete: false };

    private async Task OfferLater(TutorialPanel panel)
    {
        var time = Time.Now + BeforeOffers;
        await Wait.Until(() => IsOver(panel) || Time.Now >= time);
        if (!IsOver(panel))
            await ShowPomotionPopup();
    }

    private void MakeManagers(TutorialPanel panel)
    {
        mainTutorialManager = new MainTutorialManager(panel);
        mainTutorialManager.Initialized();
        sideTutorialManager = new SideTutorialManager(panel);
        sideTutorialManager.Initialized();
        templateTutorialManager = new TemplateTutorialManager(panel);
        templateTutorialManager.Initialized();
        awaitTutorialmanager = new AwaitTutorialManager(panel);
        awaitTutorialmanager.Initialized();
    }

    /// <summary>For who learns without a pause, wherever he is.</summary>
    internal void EndRest() => quietUntil = Over;

    /// <summary>He has just brought what was asked for, and waits for a word.</summary>
    internal void AwaitAnswer() => answerDueUntil = Time.Now + LongestAnswer;

    /// <summary>For who stands before his teacher. Out in the land nobody calls after him.</summary>
    internal void GoOnHere() => quietUntil = Time.Now;

    /// <summary>He has just brought something, and is still there.</summary>
    internal bool IsExpected => expectedAt is not null;

    /// <summary>For who has just brought something, as long as he stays.</summary>
    internal void ExpectAt(Vector3 place)
    {
        GoOnHere();
        expectedAt = place;
    }

    // A newcomer who comes back to his teacher has nothing else to do.
    private void WatchReturn()
    {
        if (GameInstance.PlayingCharacterEntity is not { } player || !player.Exists() || BaseGameNetworkManager.CurrentMapInfo is not { } map)
            return;
        var distance = Vector3.Distance(player.EntityTransform.Position, map.StartPosition);
        isAtTeacher = distance < AtTheTeacher;
        isWithinCall = distance < WithinCall;
        if (distance > Away)
            isAway = true;
        if (expectedAt is { } place && Vector3.Distance(place, player.EntityTransform.Position) > InTalk)
        {
            expectedAt = null;
            if (quietUntil != Over && mainTutorialManager is { IsTeaching: false })
                quietUntil = Time.Now + Rest;
        }
        if (!isAway || !isAtTeacher)
            return;
        isAway = false;
        if (IsNewcomer)
            GoOnHere();
    }

    // The map may be left meanwhile.
    private bool IsOver(TutorialPanel panel) => instance != this || !panel.Exists();
}
