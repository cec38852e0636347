using Torvane;

namespace Brevant;

// What quests of tutorials gave is shown for one after the other.
public partial class TutorialPanel
{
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
        if (queueQuestComplete.Count > 0)
            PlayTutorialRewardPopup(queueQuestComplete[0]).Forget();
    }

    public async Task PlayTutorialRewardPopup(Quest quest)
    {
        await Wait.Until(() => !this.Exists() || Unasked.MayOpen);
        if (!tutorialRewardPopup.Exists() && this.Exists() && UIManager.Instance is { } ui)
            tutorialRewardPopup = await ui.CreateDialog<TutorialRewardPopup>();
        if (!tutorialRewardPopup.Exists())
        {
            queueQuestComplete.Remove(quest);
            return;
        }
        tutorialRewardPopup.SetData(quest).Forget();
        tutorialRewardPopup.SetCallbackOnFinished(() =>
        {
            queueQuestComplete.Remove(quest);
            if (this.Exists())
                playNextQueue();
        });
    }
}
