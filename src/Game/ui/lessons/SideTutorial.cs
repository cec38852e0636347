using Brevant;

namespace Torvane;

/// <summary>A short lesson that waits for its time, and then for its turn.</summary>
public abstract class SideTutorial : BaseTutorialController
{
    public Action<ESideTutorialType>? callbackOnEndTutorial;
    protected readonly ESideTutorialType tutorialType;
    protected bool isAllowToPlay;

    protected SideTutorial(TutorialPanel tutorialPanel, ESideTutorialType tutorialType)
    {
        this.tutorialPanel = tutorialPanel;
        this.tutorialType = tutorialType;
    }

    public bool IsAllowToPlay => isAllowToPlay;

    public void AllowedToPlay() => isAllowToPlay = true;

    public void SetCallbackEndTutorial(Action<ESideTutorialType>? callback) => callbackOnEndTutorial = callback;

    public override void CheckConditionProcess() { }

    /// <summary>Some words belong to all lessons.</summary>
    public override Task OnPlayDialogue(Enum tutorialEnum, Action? callback) => OnPlayDialogue(
        tutorialPanel.TutorialDialogueLibrary?.GetSideTutorialDialogueData(tutorialEnum)
            ?? tutorialPanel.TutorialDialogueLibrary?.GetTutorialDialogueData(tutorialEnum),
        callback);

    /// <summary>Whether its time has come.</summary>
    public abstract bool IsPassCondition();
}
