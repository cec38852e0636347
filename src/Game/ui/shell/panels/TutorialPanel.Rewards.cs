using Torvane;

namespace Brevant;

// What quests of tutorials gave is shown for one after the other.
public partial class TutorialPanel
{
    // Later it would stand beside something else that the player does. What he got has been told at the side.
    private const double StaysNews = 40;

    private const double LongestAnswer = 5; // of the server, which may refuse it

    private readonly List<Quest> queueQuestComplete = [];
    private TutorialRewardPopup? tutorialRewardPopup;

    public void AddQueueComplete(Quest quest)
    {
        // The server may take a moment to answer, and it's handed in again.
        if (queueQuestComplete.Contains(quest))
            return;
        queueQuestComplete.Add(quest);
        if (queueQuestComplete.Count == 1)
            playNextQueue();
    }

    public void playNextQueue()
    {
        if (queueQuestComplete.Count == 0)
            return;
        var quest = queueQuestComplete[0];
        PlayTutorialRewardPopup(quest).Forget(() => GoOnAfter(quest));
    }

    public async Task PlayTutorialRewardPopup(Quest quest)
    {
        var since = Time.Now;
        await Wait.Until(() => !this.Exists() || IsPaid(quest) || Time.Now > since + LongestAnswer);
        if (IsPaid(quest))
            await Wait.Until(() => !this.Exists() || Unasked.MayTell || Time.Now > since + StaysNews);
        if (!IsPaid(quest) || !Unasked.MayTell)
        {
            GoOnAfter(quest);
            return;
        }
        if (!tutorialRewardPopup.Exists() && this.Exists() && UIManager.Instance is { } ui)
            tutorialRewardPopup = await ui.CreateDialog<TutorialRewardPopup>();
        if (!tutorialRewardPopup.Exists())
        {
            GoOnAfter(quest);
            return;
        }
        tutorialRewardPopup.SetData(quest).Forget();
        tutorialRewardPopup.SetCallbackOnFinished(() => GoOnAfter(quest));
    }

    private static bool IsPaid(Quest quest) => QuestPlayerManager.instance?.CheckIsQuestCompelete(quest) == true;

    // One that can't be shown must not hold back the others.
    private void GoOnAfter(Quest quest)
    {
        queueQuestComplete.Remove(quest);
        if (this.Exists())
            playNextQueue();
    }
}
