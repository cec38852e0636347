using Brevant;

namespace Torvane;

/// <summary>A step of the main tutorial. It tells its manager how far it has come, and when it is over.</summary>
public abstract class MainTutorial : BaseTutorialController
{
    public Action<TutorialType>? callbackOnEndTutorial;
    protected Action<Enum>? callbackOnSaveProcessTutorial;
    protected readonly TutorialType tutorialType;

    protected MainTutorial(TutorialPanel tutorialPanel, TutorialType tutorialType)
    {
        this.tutorialPanel = tutorialPanel;
        this.tutorialType = tutorialType;
    }

    public override void CheckConditionProcess() { }

    /// <summary>Where the step goes on after a pause.</summary>
    public void SaveTutorialState<T>(T tutorialState) where T : struct, Enum => callbackOnSaveProcessTutorial?.Invoke(tutorialState);

    public void SetCallbackOnSavePocessTutotiral<T>(Action<T>? callback) where T : Enum =>
        callbackOnSaveProcessTutorial = callback is null ? null : state => callback((T)state);

    public void SetCallbackEndTutorial(Action<TutorialType>? callback) => callbackOnEndTutorial = callback;
}
