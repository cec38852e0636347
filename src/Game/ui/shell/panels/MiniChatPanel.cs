using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>The newest lines of the chat, and the way to all of it.</summary>
public partial class MiniChatPanel : BaseDialog
{
    public Button? openChatButton;
    public Toggle? openChatToggle;

    /// <summary>Not needed while all of the chat is open.</summary>
    public GameObject? strip;

    /// <summary>Where all of it stands. If somebody works in a panel there, the strip has to do.</summary>
    public RectTransform? room;

    public UIChatNotification? unread;

    private static readonly Vector2 corner = new(16, 24);
    private static readonly Vector2 besideHouse = new(916, 24);

    private readonly PopupPlace<ChatPopup> chatPopup = new();

    public void OpenChatPopup() => OpenChatPopupProcess().Forget();

    public void OnChatToggleChange(bool isOn)
    {
        if (isOn)
            OpenChatPopup();
    }

    public async Task OpenChatPopupProcess()
    {
        if (IsRoomTaken())
            strip?.Get<UIChatHandler>()?.ShowEnterChatField();
        else
            await chatPopup.Open();
    }

    public void Whisper(string name, string id) => (chatPopup.Popup?.Page ?? strip?.Get<UIChatHandler>())?.Whisper(name, id);

    protected override void OnFrame()
    {
        base.OnFrame();
        if (chatPopup.Popup is { } chat && IsRoomTaken())
            MakeRoom(chat);
        strip?.SetActive(chatPopup.Popup is null);
        // The house fills the left half, but for the corner.
        if (strip?.Transform is RectTransform place)
        {
            place.AnchoredPosition = HomeSystemController.Instance?.state.Current == HomeSystemState.Home ? besideHouse : corner;
            if (openChatButton?.Transform is RectTransform button)
                button.AnchoredPosition = corner - place.AnchoredPosition;
        }
        if (chatPopup.Popup is not null)
            unread?.SetNotificationCount(0);
    }

    // What was being typed is finished in the strip.
    private void MakeRoom(ChatPopup chat)
    {
        strip?.SetActive(true);
        if (chat.Page is { } page)
            strip?.Get<UIChatHandler>()?.TakeOver(page);
        chatPopup.Close();
    }

    private bool IsRoomTaken() => room is not null && PanelAccess.IsTaken(room.WorldRect, chatPopup.Popup?.Get<PanelAccess>());

    protected override void OnStarted()
    {
        if (openChatButton is null)
            return;
        openChatButton.onClick.Add(OpenChatPopup);
        openChatToggle?.onValueChanged.Add(OnChatToggleChange);
    }
}
