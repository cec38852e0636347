/*
 * Keeps the log, the input line and the buttons of a chat, and drives its state machine. OnAwake
 * wires the buttons and creates the states, which AddLine, OpenChat and HideChat need; IdleProcess
 * then reports changes of focus and runs the current state. The widgets may be missing, and
 * sending is left to SendChatMessage.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>A chat box that can shrink to an icon. What it looks like on the way there is up to the chat that builds on it.</summary>
public abstract partial class BaseChatDialog : BaseDialog
{
    public GameObject? chatWindows;
    public Label? chatText;
    public InputField? inputText;
    public Button? sendButton;
    public Button? openChatButton;
    public Button? hideChatButton;
    public Image? redDotImage;
    public ChatDialogState startState = ChatDialogState.HideIdle;

    /// <summary>Beyond as many letters the oldest line goes.</summary>
    public int maximumText = 500;

    public bool hidable = true;

    protected StateManager<ChatDialogState> chatDialogState = null!;
    protected bool isSending;
    protected bool lastFocused;

    public abstract void SendChatMessage(string message);

    public virtual void AddLine(string newLine)
    {
        // Only the shrunken chat marks a new line with the dot; HidingEnter takes it away.
        if (chatDialogState.Current == ChatDialogState.HideIdle)
            redDotImage?.GameObject.SetActive(true);
        if (chatText is null)
            return;
        var line = newLine.InAdjustThaiFont();
        var log = chatText.Text.Length == 0 ? line : $"{chatText.Text}\n{line}";
        // One line goes per call: at 510 letters with a first line of 30, 479 remain. A single
        // line has no break, IndexOf gives -1, and it stays whole.
        chatText.Text = log.Length > maximumText ? log[(log.IndexOf('\n') + 1)..] : log;
    }

    public virtual bool TrySendMessage()
    {
        if (inputText is not { Text.Length: > 0 })
            return false;
        SendChatMessage(inputText.Text);
        // Emptied only after sending, so the text stays if SendChatMessage throws.
        inputText.Text = "";
        return true;
    }

    public virtual void OpenChat() => chatDialogState.Change(ChatDialogState.Hiding);

    public virtual void HideChat() => chatDialogState.Change(ChatDialogState.ChatHiding);

    public abstract void OnFocus();

    public abstract void OnUnFocus();

    public override void OnAwake()
    {
        sendButton?.onClick.Add(() => TrySendMessage());
        openChatButton?.onClick.Add(OpenChat);
        hideChatButton?.onClick.Add(HideChat);
        chatText?.Text = "";
        CreateStates();
        chatWindows?.SetActive(!hidable);
        openChatButton?.GameObject.SetActive(hidable);
        hideChatButton?.GameObject.SetActive(hidable);
        redDotImage?.GameObject.SetActive(false);
    }

    public override void IdleProcess()
    {
        var isFocused = inputText is { IsFocused: true };
        if (isFocused != lastFocused)
        {
            // Set before the call, so a change is told once.
            lastFocused = isFocused;
            if (isFocused)
                OnFocus();
            else
                OnUnFocus();
        }
        chatDialogState.Process();
    }
}
