using Brevant;

namespace Torvane;

public abstract partial class BaseTutorialController
{
    /// <summary>Says what belongs to a state; without words it goes on at once.</summary>
    public virtual Task OnPlayDialogue(Enum tutorialEnum, Action? callback) =>
        Speak(tutorialPanel.TutorialDialogueLibrary?.GetTutorialDialogueData(tutorialEnum), callback);

    public string[] GetLineMessage(string[] key) => Array.ConvertAll(key, LocalizeManager.Instance.GetText);

    protected async Task Speak(string[]? keys, Action? callback)
    {
        if (keys is not { Length: > 0 })
        {
            Finish();
            return;
        }
        await Hold();
        if (await Open<DialogueSystemPopup>() is not { } popup)
        {
            Finish();
            return;
        }
        popup.PlayDialogue(GetLineMessage(keys), false);
        popup.SetCallbackOnFinishDialogue(() =>
        {
            popup.Close();
            Finish();
        });

        void Finish()
        {
            Block(false);
            callback?.Invoke();
        }
    }
}
