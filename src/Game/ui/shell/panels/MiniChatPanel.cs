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

    public UIChatNotification? unread;

    private readonly PopupPlace<ChatPopup> chatPopup = new();

    public void OpenChatPopup() => OpenChatPopupProcess().Forget();

    public void OnChatToggleChange(bool isOn)
    {
        if (isOn)
            OpenChatPopup();
    }

    public Task OpenChatPopupProcess() => chatPopup.Open();

    protected override void OnFrame()
    {
        base.OnFrame();
        strip?.SetActive(chatPopup.Popup is null);
        if (chatPopup.Popup is not null)
            unread?.SetNotificationCount(0);
    }

    protected override void OnStarted()
    {
        if (openChatButton is null)
            return;
        openChatButton.onClick.Add(OpenChatPopup);
        openChatToggle?.onValueChanged.Add(OnChatToggleChange);
    }
}
