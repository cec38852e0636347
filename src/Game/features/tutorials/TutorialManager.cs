/*
 * Runs the tutorial life of one map. Initialized makes the panel, waits for the playing character,
 * makes the four managers if lessons are wanted, shows the promotion popup and then calls
 * NextTutorial. From there Process drives the managers, and NextTutorial picks the next lesson.
 * ClearTutorial drops the shared instance, which IsOver uses to tell a pending Initialized that
 * its map is gone.
 */
using Brevant;

namespace Torvane;

/// <summary>
/// The player's lessons, made anew on each map. Whenever a step ends it decides what comes next.
/// </summary>
public partial class TutorialManager
{
    private const int LevelOfPromotion = 8;

    private static TutorialManager? instance;

    private MainTutorialManager? mainTutorialManager;
    private SideTutorialManager? sideTutorialManager;
    private TemplateTutorialManager? templateTutorialManager;
    private AwaitTutorialManager? awaitTutorialmanager;

    public static TutorialManager Instance => instance ??= new TutorialManager();

    public MainTutorialManager? MainTutorialManager => mainTutorialManager;

    public SideTutorialManager? SideTutorialManager => sideTutorialManager;

    public TemplateTutorialManager? TemplateTutorialManager => templateTutorialManager;

    public TutorialPanel? Panel { get; private set; }

    /// <summary>On entering a map, when it is seen.</summary>
    public async Task Initialized()
    {
        if (UIManager.Instance is not { } ui || await ui.CreatePanel<TutorialPanel>() is not { } panel)
            return;
        Panel = panel;
        await panel.Initialized();
        // The second condition ends the wait if the panel goes before a character appears; IsOver
        // then sorts out which of the two happened.
        await Wait.Until(() => GameInstance.PlayingCharacterEntity.Exists() || !panel.Exists());
        if (IsOver(panel))
            return;
        // Without managers the null-conditional calls in Process and NextTutorial do nothing, so
        // no lesson starts.
        if (!IsUnwanted())
            MakeManagers(panel);
        ClearQuests();
        await ShowPomotionPopup();
        // Asked again because the popup may have stayed open long enough for the map to be left.
        if (!IsOver(panel))
            NextTutorial();
    }

    /// <summary>Each frame, by the panel.</summary>
    public void Process()
    {
        mainTutorialManager?.Process();
        sideTutorialManager?.Process();
        templateTutorialManager?.Process();
        awaitTutorialmanager?.Process();
    }

    public void NextTutorial()
    {
        // The side manager is left running here, since it is asked next; ClearTutorial is what
        // disposes it.
        Dispose();
        // Side quests come first, then the main line, then templates. Comparing with true makes a
        // missing manager count like one with nothing to play.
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
        // The next use of Instance makes a new manager, and IsOver becomes true for this one.
        instance = null;
    }

    /// <summary>For who knows the game already. Nothing begins before it's closed.</summary>
    public async Task ShowPomotionPopup()
    {
        await Wait.Until(() => GameInstance.PlayingCharacterEntity is not null && PanelAccess.IsNoneOpen && !HomeSystemController.IsPlayerAtHome);
        // At level 7, or outside a safe area, the method returns at once and the lessons follow
        // without a popup.
        if (GameInstance.PlayingCharacterEntity is not { Level: >= LevelOfPromotion, IsInSafeArea: true } || UIManager.Instance is not { } ui)
            return;
        var popup = await ui.CreateDialog<PromotionPopup>();
        popup?.MakeWay(); // the player may have opened something while it was fetched
        await Wait.Until(() => !popup.Exists());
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

    // The map may be left meanwhile.
    private bool IsOver(TutorialPanel panel) => instance != this || !panel.Exists();
}
