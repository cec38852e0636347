/*
 * Asks whether to skip the running lesson or all of them, and acts on the answer. Ask starts
 * AskOnce without waiting for it; that builds the popup, disables the pointer's canvas and
 * restores it once the popup is gone. Without a skip callback on the panel, only skipping all is
 * offered.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>The way out of a lesson, or of all.</summary>
public sealed class SkipLesson : Component
{
    /// <summary>Not seen between two lessons.</summary>
    [Authored] private bool isForRunning;

    private bool isAsking;

    public void Ask() => AskOnce().Forget();

    /// <summary>Who wants no lessons needs no way out.</summary>
    protected override void OnCreated() => GameObject.SetActive(
        TutorialManager.Instance.MainTutorialManager is not null && (!isForRunning || TutorialManager.Instance.Panel?.callbackOnClickConfirmSkip is not null));

    private async Task AskOnce()
    {
        if (isAsking || UIManager.Instance is not { } ui)
            return;
        // Set before the first await, so another press while the popup loads or stands open
        // returns above.
        isAsking = true;
        try
        {
            if (await ui.CreateDialog<MessagePopup>() is not { } popup)
                return;
            var texts = LocalizeManager.Instance;
            // Read once, so that question, button and action agree even if the panel's callback
            // changes meanwhile.
            var skip = TutorialManager.Instance.Panel?.callbackOnClickConfirmSkip;
            popup.SetMessage(texts.GetText("TEXT_SKIP_LESSON"), texts.GetText(skip is null ? "TEXT_SKIP_ALL_QUESTION" : "TEXT_SKIP_LESSON_QUESTION"));
            popup.SetRedButton(texts.GetText("TEXT_GO_ON"), null);
            popup.SetYellowButton(texts.GetText("TEXT_SKIP_ALL"), () => TutorialManager.Instance.SkipAll());
            if (skip is not null)
                popup.SetGreenButton(texts.GetText("TEXT_SKIP_THIS"), () => skip());
            // What the lesson points at is hidden behind the question.
            var pointer = Scenes.FindAll<UIFocusSystemPanel>().FirstOrDefault()?.Get<Canvas>();
            pointer?.IsEnabled = false;
            await Wait.Until(() => !popup.Exists());
            if (pointer.Exists())
                pointer.IsEnabled = true;
        }
        finally
        {
            // Also reached when no popup came, so one can ask again.
            isAsking = false;
        }
    }
}
