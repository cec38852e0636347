using Engine.Widgets;

namespace Torvane;

/// <summary>How many messages nobody has looked at.</summary>
public partial class UIChatNotification : UIBase
{
    private const double SecondsToCount = 5;

    public ChatChannel chatChannel;
    public bool notifyForAllChannels = true;
    public GameObject[] objectsToStopCounting = [];
    public Toggle[] togglesToStopCounting = [];
    public GameObject[] notificationObjects = [];
    public TextWrapper[] notificationCountTexts = [];

    private int notificationCount = -1;

    public bool StopCounting { get; set; }

    public void SetNotificationCount(int count)
    {
        if (count == notificationCount)
            return;
        notificationCount = count;
        notificationObjects.SetActive(count > 0);
        foreach (var text in notificationCountTexts)
        {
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
        var isLookedAt = Array.Exists(objectsToStopCounting, item => item.ActiveSelf) || Array.Exists(togglesToStopCounting, toggle => toggle.IsOn);
        if (isLookedAt && !StopCounting)
            SetNotificationCount(0);
        StopCounting = isLookedAt;
    }

    private void OnReceiveChat(ChatMessage message)
    {
        if (StopCounting || message.senderId == GameInstance.PlayingCharacter?.Id
            || (Time.Provider.GetUtcNow().UtcDateTime - DateTime.UnixEpoch.AddMilliseconds(message.timestamp)).TotalSeconds > SecondsToCount)
            return;
        if (notifyForAllChannels || message.channel == chatChannel)
            SetNotificationCount(notificationCount + 1);
    }
}
