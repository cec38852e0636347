using Brevant;

namespace Torvane;

public abstract partial class BaseTutorialController
{
    /// <summary>Says what belongs to a state; without words it goes on at once.</summary>
    public virtual Task OnPlayDialogue(Enum tutorialEnum, Action? callback) =>
        OnPlayDialogue(tutorialPanel.TutorialDialogueLibrary?.GetTutorialDialogueData(tutorialEnum), callback);

    /// <summary>Sends the player somewhere. Until the game is started again he is told once, and then only shown the way.</summary>
    protected void Send(Enum words, Action then)
    {
        var told = (GameInstance.PlayingCharacter?.CharacterName, words);
        if (Quests.Told.Contains(told))
        {
            then();
            return;
        }
        OnPlayDialogue(words, () =>
        {
            Quests.Told.Add(told);
            then();
        }).Forget(EndLessons);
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
