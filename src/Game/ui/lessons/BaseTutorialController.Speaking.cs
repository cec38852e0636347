using Brevant;

namespace Torvane;

public abstract partial class BaseTutorialController
{
    /// <summary>Says what belongs to a state; without words it goes on at once.</summary>
    public virtual Task OnPlayDialogue(Enum tutorialEnum, Action? callback) =>
        OnPlayDialogue(tutorialPanel.TutorialDialogueLibrary?.GetTutorialDialogueData(tutorialEnum), callback);

    /// <summary>Sends the player somewhere. Who has been told once is only shown the way again.</summary>
    protected void Send(Enum words, Action then)
    {
        var told = $"{words.GetType().Name}.{words}";
        if (FoundOut.Knows(told))
        {
            then();
            return;
        }
        OnPlayDialogue(words, () =>
        {
            FoundOut.Note(told);
            then();
        }).Forget();
    }

    public string[] GetLineMessage(string[] key) => Array.ConvertAll(key, LocalizeManager.Instance.GetText);

    public async Task OnPlayDialogue(string[]? keys, Action? callback)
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
