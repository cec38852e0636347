/*
 * Keeps the chat messages that arrive and draws them as lines of a list. OnReceiveChat turns away
 * what this panel shouldn't show, AddMessage stores the rest both by channel and in one common
 * list, and FillChatMessages rebuilds the lines from whichever of the two is on show. A new panel
 * first replays the end of UIChatHistory through the same path and only then listens to the event,
 * until it is destroyed. Rebuilding ends with a scroll to the newest line, one frame later.
 */
using Engine.Widgets;

namespace Torvane;

/// <summary>The chat: a list of what was said, and a field to say something. Each file holds one concern.</summary>
public partial class UIChatHandler : UIBase
{
    private const int Return = 13;

    public ChatChannel chatChannel;
    public bool showingMessagesFromAllChannels = true;
    public int enterChatKey = Return;
    public int chatEntrySize = 30;
    public bool hideWhenNoMessage;

    /// <summary>It stands beside the world, where a plate may say the same.</summary>
    public bool isBesideWorld;

    public UIChatMessage? uiPrefab;
    public Transform? uiContainer;
    public ScrollView? scrollRect;

    /// <summary>
    /// The channel the last frame saw. OnFrame compares it with chatChannel, so setting that field
    /// is enough to change the view.
    /// </summary>
    private ChatChannel dirtyChatChannel;
    private bool alreadySetupReceiveEvent;

    public List<ChatMessage> ChatMessages { get; } = [];

    public Dictionary<ChatChannel, List<ChatMessage>> ChannelBasedChatMessages { get; } = [];

    public UIList CacheList => field ??= Add<UIList>().With(uiPrefab?.GameObject, uiContainer);

    public void SetOnClientReceiveChatMessage()
    {
        // A second call would subscribe twice, and each message would then stand there twice.
        if (alreadySetupReceiveEvent)
            return;
        alreadySetupReceiveEvent = true;
        CacheList.HideAll();
        ChatMessages.Clear();
        var history = UIChatHistory.ChatMessages;
        // Only as many as the panel can hold are replayed: of 50 kept messages and a chatEntrySize
        // of 30, those from index 20 to 49. With 12 kept the difference is negative, so it begins
        // at 0.
        for (var i = Math.Max(0, history.Count - chatEntrySize); i < history.Count; i++)
            OnReceiveChat(history[i]);
        ClientGenericActions.onClientReceiveChatMessage += OnReceiveChat;
    }

    public void RemoveOnClientReceiveChatMessage()
    {
        ClientGenericActions.onClientReceiveChatMessage -= OnReceiveChat;
        alreadySetupReceiveEvent = false;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        SetOnClientReceiveChatMessage();
    }

    protected override void OnStarted()
    {
        HideEnterChatField();
        uiMessageField?.onValueChanged?.AddOnce(OnTyped);
        ScrollToEnd().Forget();
    }

    protected override void OnEnabled() => ScrollToEnd().Forget();

    protected override void OnDestroyed() => RemoveOnClientReceiveChatMessage();

    protected override void OnFrame()
    {
        if (hideWhenNoMessage && uiContainer is { GameObject.ActiveSelf: true } && CacheList.ListCount == 0)
            uiContainer.GameObject.SetActive(false);
        // With all channels on show the lines don't depend on the channel, so only the single view
        // is rebuilt.
        if (chatChannel != dirtyChatChannel)
        {
            dirtyChatChannel = chatChannel;
            if (!showingMessagesFromAllChannels)
                FillChatMessages();
        }
        FollowKeys();
    }

    protected void AddMessage(ChatMessage message)
    {
        if (!ChannelBasedChatMessages.TryGetValue(message.channel, out var ofChannel))
            ChannelBasedChatMessages.Add(message.channel, ofChannel = []);
        foreach (var list in (List<ChatMessage>[])[ofChannel, ChatMessages])
        {
            list.Add(message);
            // One goes for each that comes, so neither list outgrows chatEntrySize: the 31st
            // message pushes out the first. A busy channel can empty the common list of another's
            // messages, while that channel's own list still has them.
            if (list.Count > chatEntrySize)
                list.RemoveAt(0);
        }
        FillChatMessages();
    }

    private void OnReceiveChat(ChatMessage message)
    {
        // The event can still hold a panel that is gone; it then unsubscribes itself instead of
        // touching dead widgets.
        if (!this.Exists())
        {
            RemoveOnClientReceiveChatMessage();
            return;
        }
        if (isBesideWorld && (message.isOnPlate || EventSign.Tells(message)))
            return;
        if (hideWhenNoMessage)
            uiContainer?.GameObject.SetActive(true);
        AddMessage(ChatFilter.Apply(message));
    }

    private void FillChatMessages()
    {
        if ((showingMessagesFromAllChannels ? ChatMessages : ChannelBasedChatMessages.GetValueOrDefault(chatChannel)) is not { } shown)
            return;
        CacheList.Generate(AddUpNews(shown), (_, news, made) =>
        {
            if (made?.Get<UIChatMessage>() is not { } line)
                return;
            // The handler and the count go in before the data, because the line's UpdateData reads
            // times when it writes its text.
            line.uiChatHandler = this;
            line.times = news.Times;
            line.ShowData(news.Line);
        });
        if (GameObject.ActiveInHierarchy)
            ScrollToEnd().Forget();
    }

    // Equal news is one line, where it was told last. What people say stays as it is.
    private static List<(ChatMessage Line, int Times)> AddUpNews(List<ChatMessage> lines)
    {
        var told = new List<(ChatMessage Line, int Times)>(lines.Count);
        foreach (var line in lines)
        {
            var times = 1;
            // News A, B, A becomes B once, then A twice: the second A finds the first at index 0,
            // takes over its 1 and removes it. A third A makes it 3. The same words in another
            // channel stay apart.
            if (line.IsNews && told.FindIndex(other => other.Line.IsNews && other.Line.message == line.message && other.Line.channel == line.channel) is >= 0 and var before)
            {
                times += told[before].Times;
                told.RemoveAt(before);
            }
            told.Add((line, times));
        }
        return told;
    }

    // A frame later the new line has its place.
    private async Task ScrollToEnd()
    {
        await Wait.Frame;
        // The panel or its scroll view may have been destroyed during the frame it waited.
        if (!this.Exists() || !scrollRect.Exists())
            return;
        // The layout has to be up to date first, or the position would be set against the old
        // height.
        LayoutQueue.Run();
        scrollRect.Position = Vector2.Zero;
    }
}
