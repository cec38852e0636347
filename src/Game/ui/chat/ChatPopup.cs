/*
 * Switches between chat pages by toggles and puts emoji into the field of the current one.
 * OnStarted calls Initialized, which wires the toggles and picks the first page, then
 * InitChatEmoji, then BeginTyping, which opens the field a frame later. They share
 * currentUiChatHandler: the toggles set it, and the emoji callback, OnFrame and BeginTyping read
 * it.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>The whole chat, a page for each channel, with emoji.</summary>
public partial class ChatPopup : BaseDialog
{
    public ChatEmoji chatEmoji = null!;
    public List<ToggleChat> toggle = [];
    public Button buttonEmoji = null!;

    private UIChatHandler? currentUiChatHandler;

    /// <summary>The one that is seen.</summary>
    public UIChatHandler? Page => currentUiChatHandler;

    public void Initialized()
    {
        foreach (var entry in toggle)
        {
            entry.toggle?.onValueChanged.Set(isOn =>
            {
                entry.uiChatHandle?.SetVisible(isOn);
                // Only a toggle going on stores its page, so it doesn't matter whether the old one
                // goes off before or after.
                if (isOn)
                    currentUiChatHandler = entry.uiChatHandle;
            });
        }
        buttonEmoji.onClick.Add(() => chatEmoji.GameObject.SetActive(!chatEmoji.GameObject.ActiveInHierarchy));
        if (toggle.Count == 0)
            return;
        // Set silently, the toggle doesn't run the handler above, so the page is stored by hand.
        toggle[0].toggle?.SetSilently(true);
        currentUiChatHandler = toggle[0].uiChatHandle;
    }

    public void InitChatEmoji()
    {
        chatEmoji.SpawnEmoji();
        chatEmoji.SetCallbackOnClick(code =>
        {
            if (currentUiChatHandler?.uiMessageField is { } field)
                field.text += code;
        });
    }

    // It opens with its field, so one press leaves both.
    protected override void OnFrame()
    {
        base.OnFrame();
        // Without the check of IsClosing, Close could be called again while the popup is on its
        // way out.
        if (!IsClosing && Page?.uiMessageField?.standardInputField is { WasGivenUp: true })
            Close();
        if (Page?.uiMessageField?.standardInputField is { WasEntered: true })
            chatEmoji.GameObject.SetActive(false);
    }

    protected override void OnStarted()
    {
        Initialized();
        InitChatEmoji();
        BeginTyping().Forget();
    }

    // A page leaves its field when it starts.
    private async Task BeginTyping()
    {
        await Wait.Frame;
        // The popup may have been destroyed during the frame that was waited for.
        if (this.Exists())
            Page?.ShowEnterChatField();
    }

    public partial class ToggleChat
    {
        public Toggle? toggle;
        public UIChatHandler? uiChatHandle;
    }
}
