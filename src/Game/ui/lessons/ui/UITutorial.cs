/*
 * Gives lessons access to a scene's controls and runs the button that skips them. Initialized
 * joins that button to the confirm popup, and the skip callback fires only once the popup is
 * confirmed. The lists map a lesson state to a button, toggle or transform. Blocking shows
 * blockClick over the scene and holds the input for as long as IsBlocked says so.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Controls of a scene by the state of the first lesson that needs them, and a way to skip it.</summary>
public partial class UITutorial : Component
{
    [Authored] private DialogueSystemPopup? uiDialogSystem;
    [Authored] private FocusSystem? uiFocusSystem;
    [Authored] private MapEntityDetector? mapEntityDetector;
    [Authored] private UISceneGameplay? uiSceneGameplay;
    [Authored] private UIBase? uiMiniMap;
    [Authored] private UIBase? uiCharacter;
    [Authored] private UIConfirmPopup? uiConfirmSkipPopup;
    [Authored] private GameObject? blockClick;
    [Authored] private Button? btnSkipTutorial;
    [Authored] private List<TutorialButton> tutorialButtonList = [];
    [Authored] private List<TutorialToggle> tutorialToggleList = [];
    [Authored] private List<TutorialClickTranform> tutorialClickTranformList = [];
    [Authored] private TutorialDialogueLibrary? tutorialDialogueLibrary;
    [RunTime] private Action? callbackOnClickConfirmSkip;

    public DialogueSystemPopup? UIDialogSystem => uiDialogSystem;

    public FocusSystem? UIFocusSystem => uiFocusSystem;

    public MapEntityDetector? MapEntityDetector => mapEntityDetector;

    public UISceneGameplay? UISceneGameplay => uiSceneGameplay;

    public UIBase? UIMiniMap => uiMiniMap;

    public UIBase? UICharacter => uiCharacter;

    public TutorialDialogueLibrary? TutorialDialogueLibrary => tutorialDialogueLibrary;

    public void Initialized()
    {
        btnSkipTutorial?.onClick.Set(() => uiConfirmSkipPopup?.Open());
        uiConfirmSkipPopup?.Initialized();
        // Looks the field up at the click, so SetCallbackOnSkipConfirm may come before or after
        // Initialized. Confirming leaves the popup open unless that callback closes it; cancelling
        // only closes it.
        uiConfirmSkipPopup?.SetCallbackOnConfirm(() => callbackOnClickConfirmSkip?.Invoke());
        uiConfirmSkipPopup?.SetCallbackOnCancel(uiConfirmSkipPopup.Close);
    }

    public void SetActiveBlockInteract(bool isActive)
    {
        blockClick?.SetActive(isActive);
        // There is no matching release: hiding blockClick makes IsBlocked false. Without a
        // blockClick it is false from the start.
        if (isActive)
            InputSettingManager.Singleton?.inputActionAsset?.HoldWhile(IsBlocked);
    }

    public void SetCallbackOnSkipConfirm(Action? callback) => callbackOnClickConfirmSkip = callback;

    /// <summary>
    /// The first entry with this state wins, so a later duplicate is ignored. A missing entry and
    /// an entry without a button both log an error and give null.
    /// </summary>
    public Button? GetTutorialButton(IntroductTutorialState beginnerTutorialState) =>
        tutorialButtonList.Find(entry => entry.Tutorial == beginnerTutorialState)?.Button ?? Miss<Button>($"cant find button: {beginnerTutorialState} ");

    public Toggle? GetTutorialToggle(IntroductTutorialState beginnerTutorialState) =>
        tutorialToggleList.Find(entry => entry.Tutorial == beginnerTutorialState)?.Toggle ?? Miss<Toggle>($"cant find toggle: {beginnerTutorialState}");

    public Transform? GetTutorialTranform(IntroductTutorialState beginnerTutorialState) =>
        tutorialClickTranformList.Find(entry => entry.Tutorial == beginnerTutorialState)?.Tranform
        ?? Miss<Transform>($"cant find traform{beginnerTutorialState}");

    /// <summary>
    /// Hides the blocker along with the component, so that IsBlocked doesn't stay true after the
    /// lesson's controls are gone.
    /// </summary>
    protected override void OnDisabled() => blockClick?.SetActive(false);

    /// <summary>
    /// Checks first that this component still exists, since the input may ask after the scene has
    /// gone.
    /// </summary>
    private bool IsBlocked() => this.Exists() && blockClick is { ActiveSelf: true };

    private static T? Miss<T>(string message) where T : class
    {
        Log.Error(message);
        return null;
    }

    public partial class TutorialButton
    {
        public IntroductTutorialState Tutorial;
        public Button? Button;
    }

    public partial class TutorialToggle
    {
        public IntroductTutorialState Tutorial;
        public Toggle? Toggle;
    }

    public partial class TutorialClickTranform
    {
        public IntroductTutorialState Tutorial;
        public Transform? Tranform;
    }
}
