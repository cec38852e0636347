using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What the tutorials need of the screen: something that takes all clicks, and the words of the lessons. It's their clock, too.</summary>
public partial class TutorialPanel : BaseDialog
{
    // Popups are made within a moment, and pauses between them take a second.
    private const float LongestPause = 4;

    public Image blockClick = null!;
    public TutorialDialogueLibrary tutorialDialogueLibrary = null!;

    private TutorialTemplateLibrary? tutorialTemplateLibrary;
    private float heldFor;

    [RunTime] public Action? callbackOnClickConfirmSkip;

    public TutorialDialogueLibrary TutorialDialogueLibrary => tutorialDialogueLibrary;

    public TutorialTemplateLibrary? TutorialTemplateLibrary => tutorialTemplateLibrary;

    /// <summary>Whether a lesson holds the controls.</summary>
    public bool IsHeld => blockClick.Exists() && blockClick.GameObject.ActiveSelf;

    public async Task Initialized() =>
        tutorialTemplateLibrary = await ResourceController.GetAssetAddressable<TutorialTemplateLibrary>("TutorialLibrary", permanent: true);

    /// <summary>Whether clicks reach the game, and keys.</summary>
    public void SetActiveBlockInteract(bool isActive) => SetActiveBlockInteract(isActive, "somebody");

    public void SetActiveBlockInteract(bool isActive, string holder)
    {
        if (!blockClick.Exists())
        {
            Log.Error("Game object already destroy");
            return;
        }
        heldFor = 0;
        if (blockClick.GameObject.ActiveSelf != isActive)
            Log.Info(isActive ? $"{holder} holds the controls" : $"{holder} lets go of the controls");
        blockClick.GameObject.SetActive(isActive);
        if (isActive)
            InputSettingManager.Singleton?.inputActionAsset?.HoldWhile(() => IsHeld);
    }

    /// <summary>How the current step is left before its end; none where it can't be.</summary>
    public void SetCallbackOnSkipConfirm(Action? callback) => callbackOnClickConfirmSkip = callback;

    protected override void OnFrame()
    {
        TutorialManager.Instance.Process();
        LetGoOfTheForgotten();
    }

    // Nobody may be shut out because something went wrong.
    private void LetGoOfTheForgotten()
    {
        if (!IsHeld || (heldFor += Time.UnscaledDelta) < LongestPause)
            return;
        heldFor = 0;
        if (UIManager.Instance?.Dialogs.Exists(dialog => dialog is DialogueSystemPopup or UIFocusSystemPanel && dialog.Exists()) == true)
            return;
        Log.Warning("the controls were held for nothing");
        SetActiveBlockInteract(false, "nobody");
    }
}
