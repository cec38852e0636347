/*
 * The steps of a chat box between icon and window.
 */
namespace Brevant;

public enum ChatDialogState
{
    Start = 0,
    HideIdle = 1,
    Hiding = 2,
    ChatPopup = 3,
    ChatIdle = 4,
    ChatHiding = 5,
    IconPopup = 6,
    End = 7,
}
