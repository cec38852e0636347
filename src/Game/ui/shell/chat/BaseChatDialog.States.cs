/*
 * Sets up the state machine of the chat box and gives its steps empty or small handlers to
 * override. CreateStates, called in OnAwake, lists the ways between them: HideIdle, Hiding,
 * ChatPopup, ChatIdle, ChatHiding, IconPopup and back to HideIdle. The base class enters Hiding
 * and ChatHiding only on request and doesn't leave them by itself, so the chat that builds on it
 * has to change to the next state.
 */
namespace Brevant;

public abstract partial class BaseChatDialog
{
    /// <summary>
    /// startState has to be HideIdle or ChatIdle, the ones connected to Start.
    /// </summary>
    public virtual void StartProcess() => chatDialogState.Change(startState);

    public virtual void HideIdleEnter() => openChatButton?.IsBusy = false;

    /// <summary>
    /// The button stays busy from here until HideIdleEnter.
    /// </summary>
    public virtual void HidingEnter()
    {
        openChatButton?.IsBusy = true;
        redDotImage?.GameObject.SetActive(false);
    }

    public virtual void ChatPopupEnter() => chatWindows?.SetActive(true);

    public virtual void ChatPopupProcess() { }

    public virtual void ChatIdleEnter() { }

    public virtual void ChatIdleProcess() { }

    public virtual void ChatHidingEnter() { }

    public virtual void ChatHidingProcess() { }

    public virtual void ChatHidingLeave() => chatWindows?.SetActive(false);

    public virtual void IconPopupEnter() { }

    private void CreateStates()
    {
        var states = chatDialogState = new(connectAll: false);
        states.AddProcess(ChatDialogState.Start, StartProcess);
        states.AddEnterMessage(ChatDialogState.ChatPopup, ChatPopupEnter);
        states.AddProcess(ChatDialogState.ChatPopup, ChatPopupProcess);
        states.AddEnterMessage(ChatDialogState.ChatIdle, ChatIdleEnter);
        states.AddProcess(ChatDialogState.ChatIdle, ChatIdleProcess);
        states.Connect(ChatDialogState.Start, ChatDialogState.HideIdle, ChatDialogState.ChatIdle);
        states.Connect(ChatDialogState.HideIdle, ChatDialogState.Hiding);
        states.Connect(ChatDialogState.Hiding, ChatDialogState.ChatPopup);
        states.Connect(ChatDialogState.ChatPopup, ChatDialogState.ChatIdle);
        states.Connect(ChatDialogState.ChatHiding, ChatDialogState.IconPopup);
        states.Connect(ChatDialogState.IconPopup, ChatDialogState.HideIdle);
        // A chat that can't hide goes straight to ChatIdle and gets no way to ChatHiding, nor the
        // handlers for it.
        if (!hidable)
        {
            states.Change(ChatDialogState.ChatIdle);
            return;
        }
        states.AddEnterMessage(ChatDialogState.HideIdle, HideIdleEnter);
        states.AddEnterMessage(ChatDialogState.Hiding, HidingEnter);
        states.AddEnterMessage(ChatDialogState.ChatHiding, ChatHidingEnter);
        states.AddProcess(ChatDialogState.ChatHiding, ChatHidingProcess);
        states.AddLeaveMessage(ChatDialogState.ChatHiding, ChatHidingLeave);
        states.AddEnterMessage(ChatDialogState.IconPopup, IconPopupEnter);
        states.Connect(ChatDialogState.ChatIdle, ChatDialogState.ChatHiding);
    }
}
