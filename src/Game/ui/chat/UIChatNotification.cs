/*
 * Counts chat messages that came in unseen and shows the number on its badges. OnReceiveChat
 * raises the count, and OnFrame sets it back to zero when the chat is opened or when the newest
 * lines have been in plain view long enough. StopCounting carries the result of one frame to the
 * next and holds back the counting meanwhile.
 */
using Brevant;
using Engine.Widgets;

namespace Torvane;

/// <summary>How many messages nobody has looked at.</summary>
public partial class UIChatNotification : UIBase
{
    private const double SecondsToCount = 5;
    private const float SecondsToRead = 4;

    public ChatChannel chatChannel;
    public bool notifyForAllChannels = true;
    public GameObject[] objectsToStopCounting = [];
    public Toggle[] togglesToStopCounting = [];
    public GameObject[] notificationObjects = [];
    public TextWrapper[] notificationCountTexts = [];

    /// <summary>Around the newest ones, beside the world. Whoever has had them before his eyes for some seconds has read them.</summary>
    [Authored] private WidgetGroup? lines;

    /// <summary>
    /// No real count is -1, so the first SetNotificationCount(0) isn't taken for a repetition and
    /// does hide the badges.
    /// </summary>
    private int notificationCount = -1;
    private float secondsSeen;

    public bool StopCounting { get; set; }

    public void SetNotificationCount(int count)
    {
        if (count == notificationCount)
            return;
        notificationCount = count;
        notificationObjects.SetActive(count > 0);
        foreach (var text in notificationCountTexts)
        {
            // From ten on it is rounded down to tens: 7 stays "7", 47 gives 47 / 10 * 10 = "40+",
            // and 99 or more is "99+".
            text.text = count >= 99 ? "99+" : count >= 10 ? $"{count / 10 * 10}+" : $"{count}";
            text.SetGameObjectActive(count > 0);
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ClientGenericActions.onClientReceiveChatMessage += OnReceiveChat;
        SetNotificationCount(0);
    }

    protected override void OnDestroyed() => ClientGenericActions.onClientReceiveChatMessage -= OnReceiveChat;

    protected override void OnFrame()
    {
        var isLookedAt = objectsToStopCounting.IsAnyActive() || Array.Exists(togglesToStopCounting, toggle => toggle.IsOn);
        // The seconds must be unbroken: one frame with the lines hidden or covered starts them
        // again.
        secondsSeen = notificationCount > 0 && AreLinesSeen ? secondsSeen + Time.UnscaledDelta : 0;
        if (isLookedAt && !StopCounting || secondsSeen > SecondsToRead)
            SetNotificationCount(0);
        // Set last, because the test above needs the previous frame's value to notice the moment
        // the chat is opened.
        StopCounting = isLookedAt;
    }

    private void OnReceiveChat(ChatMessage message)
    {
        if (StopCounting || message.isOnPlate || EventSign.Tells(message) || message.senderId == GameInstance.PlayingCharacter?.Id
            || (Time.Provider.GetUtcNow().UtcDateTime - DateTime.UnixEpoch.AddMilliseconds(message.timestamp)).TotalSeconds > SecondsToCount)
            return;
        if (!notifyForAllChannels && message.channel != chatChannel)
            return;
        // The newest message gets its full reading time too.
        secondsSeen = 0;
        SetNotificationCount(notificationCount + 1);
    }

    private bool AreLinesSeen =>
        lines is { GameObject.ActiveInHierarchy: true, Opacity: > 0.5f } && !PanelAccess.IsAnyOver(((RectTransform)lines.Transform).WorldRect);
}
