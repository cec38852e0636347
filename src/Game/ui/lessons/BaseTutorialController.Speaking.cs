using Brevant;

namespace Torvane;

public abstract partial class BaseTutorialController
{
    private const string Lacking = "LESSON_LACKING";

    /// <summary>What somebody has yet to say about what was brought. Whoever is talked to says it first, before all that he offers.</summary>
    /// <param name="speaker">His name.</param>
    internal virtual string? TakeThanks(string speaker) => null;

    /// <summary>What he has begun to say goes on in his window. Nobody reads it twice.</summary>
    protected static string? GoOnInTalk(string words)
    {
        if (DialogueSystemPopup.Instance is not { } begun)
            return words;
        var isRead = begun.IsRead;
        begun.End();
        return isRead ? null : words;
    }

    protected string? FindWordsOf(string speaker, Enum state) =>
        tutorialPanel.TutorialDialogueLibrary?.GetTutorialDialogueData(state) is [var key, ..]
            ? LessonSpeaker.ReadWordsOf(speaker, LocalizeManager.Instance.GetText(key))
            : null;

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

    /// <summary>Sends the player to the fire with what a quest's thing is made of. Whoever lacks some of it hears first what that is.</summary>
    protected void SendToFire(Enum words, Quest? quest, Action then)
    {
        if (MadeIn(quest) is { } made && GameInstance.PlayingCharacter is { } player && Materials.FindLacking(made, player) is { Count: > 0 } lacking)
            Speak([TextFormat.Format(LocalizeManager.Instance.GetText(Lacking), string.Join(", ", lacking.Select(item => item.Title)))], then).Forget(EndLessons);
        else
            Send(words, then);
    }

    public string[] GetLineMessage(string[] key) => Array.ConvertAll(key, LocalizeManager.Instance.GetText);

    public Task OnPlayDialogue(string[]? keys, Action? callback) => Speak(keys is null ? [] : GetLineMessage(keys), callback);

    private async Task Speak(string[] lines, Action? callback)
    {
        if (lines.Length == 0)
        {
            Finish();
            return;
        }
        await UntilFree();
        var isLed = IsLed;
        if (isLed)
            Block(true);
        if (await Open<DialogueSystemPopup>() is not { } popup)
        {
            Finish();
            return;
        }
        if (isLed)
            popup.PlayDialogue(lines, false);
        else
            popup.PlayUnasked(lines);
        popup.SetCallbackOnFinishDialogue(() =>
        {
            HasGoneOn = popup.IsLeft;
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
