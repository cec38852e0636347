/*
 * Leads from the connection to the central server to the sign-in page, and back to it after a
 * logout. OnEnabled subscribes to the client's events and connects to the selected server if that
 * is still to be done. Once connected, the sign-in page opens, and a user id and token that are
 * still known are sent for validation. Success raises onValidateAccessTokenSuccess; a refusal
 * starts the sign-in. A disconnect or a stopped client clears the page history.
 */
using System.Net.Sockets;
using Engine.Net;

namespace Torvane.MMO;

/// <summary>The way of an online player from the choice of a server to his characters. It follows the connection to the central server.</summary>
public partial class UIMmoSceneHome : UIHistory
{
    public UIMmoLogin? uiLogin;
    public AuthoredEvent onValidateAccessTokenSuccess = new();
    public UIMmoCharacterList? characterList;
    public UICharacterCreate? characterCreate;
    public UIChangeLanguage? popupChangelanguage;

    protected static MMOClientInstance? Client => MMOClientInstance.Singleton;

    public void OnCentralServerConnected()
    {
        ClearHistory();
        Next(uiLogin);
        // With a token present, UIMmoLogin doesn't begin by itself when it is enabled; it waits
        // for the answer to this request.
        if ((GameInstance.UserId, GameInstance.UserToken) is ({ Length: > 0 } userId, { Length: > 0 } token))
            Client?.RequestValidateAccessToken(userId, token, OnValidateAccessToken);
    }

    public void OnCentralServerDisconnected(DisconnectReason reason, SocketError socketError, UITextKeys message)
    {
        UISceneGlobal.Singleton?.ShowDisconnectDialog(reason, socketError, message);
        ClearHistory();
    }

    public void OnCentralClientStopped() => ClearHistory();

    public void OnValidateAccessToken(ResponseContext responseHandler, ResponseCode responseCode, ResponseValidateAccessTokenMessage response)
    {
        // The answer may come after this page is gone, and a lost connection says nothing about
        // the token, so neither starts a sign-in.
        if (!this.Exists() || responseCode == ResponseCode.Disconnected)
            return;
        if (responseCode == ResponseCode.Success)
            onValidateAccessTokenSuccess.Invoke();
        else
            uiLogin?.Begin();
    }

    public void OnClickLogout() => Client?.RequestUserLogout(OnUserLogout);

    public void OnUserLogout(ResponseContext responseHandler, ResponseCode responseCode, EmptyMessage response)
    {
        if (responseCode != ResponseCode.Success || !this.Exists())
            return;
        // The order matters: the remembered sign-in and the token must be gone before the page
        // opens, because UIMmoLogin begins on being enabled only without a token, and would
        // otherwise find the old credentials.
        uiLogin?.OnLogout();
        GameInstance.UserToken = "";
        ClearHistory();
        Next(uiLogin);
    }

    public void OnClickDisconnect() => Client?.StopCentralClient();

    public void OnClickExit() => MainLoop.Quit();

    public void OnNoCharacter() => Next(characterCreate);

    public void ShowPopupChangeLanguage() => popupChangelanguage?.Offer();

    protected override void OnEnabled()
    {
        characterList?.eventOnNoCharacter.AddOnce(OnNoCharacter);
        if (Client is { } client)
        {
            client.onCentralClientConnected += OnCentralServerConnected;
            client.onCentralClientDisconnected += OnCentralServerDisconnected;
            client.onCentralClientStopped += OnCentralClientStopped;
            // A connection made before this page was enabled raises no further event, so its
            // handler is called by hand. Otherwise a client is started only for a selected address
            // with a port above 0, and only if none is running.
            if (client.IsConnectedToCentralServer())
                OnCentralServerConnected();
            else if (MMOClientInstance.SelectedCentralAddress.Length > 0 && MMOClientInstance.SelectedCentralPort > 0 && !client.CentralNetworkManager.IsClient)
                client.StartCentralClient(MMOClientInstance.SelectedCentralAddress, MMOClientInstance.SelectedCentralPort);
        }
        ShowPopupChangeLanguage();
        characterList?.videoCutsceneManager?.Initialized();
    }

    protected override void OnDisabled()
    {
        // Mirrors OnEnabled; a handler left behind would run twice after the page is enabled
        // again.
        Client?.onCentralClientConnected -= OnCentralServerConnected;
        Client?.onCentralClientDisconnected -= OnCentralServerDisconnected;
        Client?.onCentralClientStopped -= OnCentralClientStopped;
    }
}
