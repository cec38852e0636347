using System.Net.Sockets;
using Brevant;
using Engine.Net;
using Engine.Widgets;

namespace Torvane;

/// <summary>The dialogs that any code can open. There is none without a window.</summary>
public partial class UISceneGlobal : Component
{
    public UIMessageDialog uiMessageDialog = null!;
    public UIInputDialog uiInputDialog = null!;

    /// <summary>For secrets; the other input dialog unless it has one of its own.</summary>
    public UIInputDialog? uiPasswordDialog;

    static UISceneGlobal()
    {
        ClientGenericActions.onClientDisconnected += (reason, socketError, message) => Singleton?.ShowDisconnectDialog(reason, socketError, message);
        ClientGenericActions.onClientConnectionRefused += () =>
            Singleton?.ShowDisconnectDialog(DisconnectReason.ConnectionRejected, SocketError.Success, UITextKeys.NONE);
        ClientGenericActions.onRequestFailed += message =>
        {
            if (message == UITextKeys.UI_ERROR_NOT_ENOUGH_CASH)
                CashQuestions.AskToTopUp();
            else
                Singleton?.ShowErrorDialog(message);
        };
        ClientGenericActions.onSavingFailed += () => Singleton?.ShowMessageDialog(Text("TEXT_NOT_SAVED"), Text("TEXT_DISK_IS_FULL"));
        ClientGenericActions.onSaveUnreadable += path =>
            Singleton?.ShowMessageDialog(Text("TEXT_SAVE_MISSING"), TextFormat.Format(Text("TEXT_CHARACTER_DAMAGED"), Markup.Neutralize(path)));
        ClientGenericActions.onTakenAlong += (map, words) => UIManager.Instance?.ShowLoadingScene(map, words).Forget();
        ClientGenericActions.onTakeGuestsAlong += AskForGuests;
        ClientGenericActions.onClientStopped += () => Singleton?.EndQuestions();
    }

    private static void AskForGuests(IReadOnlyList<string> guests, BaseMapInfo map, Action<bool> onAnswered)
    {
        if (Singleton is { } dialogs)
            dialogs.ShowOfferDialog(
                TextFormat.Format(Text("TEXT_GO_TO_MAP"), map.Title),
                TextFormat.Format(Text("TEXT_GUESTS_COME_ALONG"), string.Join(", ", guests.Select(Markup.Neutralize))),
                () => onAnswered(true),
                "TEXT_GO_THERE",
                onNo: () => onAnswered(false),
                onGone: () => onAnswered(false),
                no: "TEXT_STAY_HERE");
        else
            onAnswered(true);
    }

    private static string Text(string key) => LocalizeManager.Instance.GetText(key);

    public static UISceneGlobal? Singleton { get => field.Exists() ? field : null; private set; }

    /// <summary>A question is open; keys belong to it.</summary>
    public bool IsAsking => uiMessageDialog.IsVisible() || uiInputDialog.IsVisible() || uiPasswordDialog is not null && uiPasswordDialog.IsVisible();

    protected override void OnCreated()
    {
        if (Singleton.Exists())
        {
            GameObject.Destroy();
            return;
        }
        Singleton = this;
        GameObject.KeepAcrossScenes();
        uiPasswordDialog ??= uiInputDialog;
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
        Action? onClickCancel = null,
        Action? onGone = null,
        string yes = "TEXT_YES",
        string cancel = "TEXT_CANCEL"
    ) =>
        uiMessageDialog.Show(
            title,
            description,
            showButtonOkay,
            showButtonYes,
            showButtonNo,
            showButtonCancel,
            onClickOkay,
            onClickYes,
            onClickNo,
            onClickCancel,
            yes,
            cancel,
            onGone
        );

    /// <summary>They were about a character who isn't played any more. What only has to be read stays.</summary>
    public void EndQuestions()
    {
        if (uiMessageDialog.IsQuestion)
            uiMessageDialog.End();
        uiInputDialog.Hide();
        uiPasswordDialog?.Hide();
    }

    public void ShowErrorDialog(UITextKeys message) =>
        ShowMessageDialog(LanguageManager.GetText(nameof(UITextKeys.UI_LABEL_ERROR)), LanguageManager.GetText(message.ToString()));

    /// <summary>Nobody has to confirm what he has just asked for: it goes by itself.</summary>
    public void ShowSuccessDialog(UITextKeys message) =>
        uiMessageDialog.ShowShortly(LanguageManager.GetText(nameof(UITextKeys.UI_LABEL_SUCCESS)), LanguageManager.GetText(message.ToString()));

    /// <summary>Asks whether the player wants something that he could also take back: its button is the main one, and Enter presses it.</summary>
    public void ShowOfferDialog(
        string title, string description, Action onYes, string yes = "TEXT_YES", Action? onNo = null, Action? onGone = null, Func<bool>? isStillAsked = null,
        string no = "TEXT_NO")
    {
        uiMessageDialog.Show(
            title, description, showButtonOkay: false, showButtonYes: true, showButtonNo: true, onClickYes: onYes, onClickNo: onNo, yes: yes, onGone: onGone, no: no);
        uiMessageDialog.IsStillAsked = isStillAsked;
    }

    /// <summary>Asks before something that he can't undo by himself. The button says what it does, and no key presses it by chance.</summary>
    public void ShowDangerDialog(string title, string description, string action, Action onConfirm, Action? onCancel = null) =>
        uiMessageDialog.ShowDanger(title, description, action, onConfirm, onCancel);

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
        // A friend's game is no server.
        var isHostGone = message == UITextKeys.UI_ERROR_REMOTE_CONNECTION_CLOSE && BaseGameNetworkManager.Singleton is LanRpgNetworkManager { startType: GameStartType.Client };
        var description =
            isHostGone ? LocalizeManager.Instance.GetText("TEXT_HOST_HAS_GONE")
            : message == UITextKeys.NONE ? LanguageManager.GetUnknowTitle()
            : LanguageManager.GetText(message.ToString());
        ShowMessageDialog(LanguageManager.GetText(nameof(UITextKeys.UI_LABEL_DISCONNECTED)), description);
    }
}
