using System.Net.Sockets;
using Brevant;
using Engine.Net;

namespace Torvane;

/// <summary>The dialogs that any code can open. There is none without a window.</summary>
public partial class UISceneGlobal : Component
{
    [Authored] private MessageDialog messageDialog = null!;
    [Authored] private AmountDialog amountDialog = null!;

    public static UISceneGlobal? Singleton { get => field.Exists() ? field : null; private set; }

    /// <summary>A question is open; keys belong to it.</summary>
    public bool IsAsking => messageDialog.GameObject.ActiveSelf || amountDialog.GameObject.ActiveSelf;

    protected override void OnCreated()
    {
        if (Singleton.Exists())
        {
            GameObject.Destroy();
            return;
        }
        Singleton = this;
        GameObject.KeepAcrossScenes();
    }

    public void ShowMessageDialog(
        string title,
        string description,
        bool showButtonOkay = true,
        bool showButtonYes = false,
        bool showButtonNo = false,
        bool showButtonCancel = false,
        Action? onClickOkay = null,
        Action? onClickYes = null,
        Action? onClickNo = null,
        Action? onClickCancel = null
    ) =>
        messageDialog.Show(
            title,
            description,
            new(showButtonOkay, onClickOkay),
            new(showButtonYes, onClickYes),
            new(showButtonNo, onClickNo),
            new(showButtonCancel, onClickCancel)
        );

    /// <summary>For whole numbers.</summary>
    public void ShowInputDialog(
        string title,
        string description,
        Action<int>? onConfirmInteger,
        int? minAmount = null,
        int? maxAmount = null,
        int defaultAmount = 0
    ) => amountDialog.Show(title, description, onConfirmInteger, minAmount ?? int.MinValue, maxAmount ?? int.MaxValue, defaultAmount);

    /// <summary>What the server says about the end of the connection goes before what the network knows.</summary>
    public void ShowDisconnectDialog(DisconnectReason reason, SocketError socketError, UITextKeys message)
    {
        if (message == UITextKeys.NONE)
        {
            message = reason switch
            {
                DisconnectReason.ConnectionFailed => UITextKeys.UI_ERROR_CONNECTION_FAILED,
                DisconnectReason.Timeout => UITextKeys.UI_ERROR_CONNECTION_TIMEOUT,
                DisconnectReason.HostUnreachable => UITextKeys.UI_ERROR_HOST_UNREACHABLE,
                DisconnectReason.RemoteConnectionClose => UITextKeys.UI_ERROR_REMOTE_CONNECTION_CLOSE,
                DisconnectReason.DisconnectPeerCalled => UITextKeys.UI_ERROR_KICKED_FROM_SERVER,
                DisconnectReason.ConnectionRejected => UITextKeys.UI_ERROR_CONNECTION_REJECTED,
                DisconnectReason.InvalidProtocol => UITextKeys.UI_ERROR_INVALID_PROTOCOL,
                _ => UITextKeys.NONE,
            };
        }
        var description = message == UITextKeys.NONE ? LanguageManager.GetUnknowTitle() : LanguageManager.GetText(message.ToString());
        ShowMessageDialog(LanguageManager.GetText(nameof(UITextKeys.UI_LABEL_DISCONNECTED)), description);
    }
}
