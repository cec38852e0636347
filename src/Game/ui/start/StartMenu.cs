/*
 * Runs the start page: it takes the chosen character and a way to play, and turns them into a
 * started network game. PlayAlone, Host and Join lead to Play, which may put the intro video in
 * front, and then to Start, which claims the character, lends the port and starts the manager. The
 * field joining marks an attempt to join: Join sets it, and a disconnect, GiveUp or a character
 * that can't be taken clears it. OnFrame polls for newcomers, the close button and an awaited
 * host.
 */
using System.Net.Sockets;
using Engine.Net;
using Engine.Widgets;
using Torvane;
using Torvane.MMO;

namespace Brevant;

/// <summary>Where a player chooses who to be, and with whom to play.</summary>
// Before the settings, so that the Escape that closes them doesn't leave the page, too.
[HookOrder(Frame = -20)]
public sealed class StartMenu : UISceneHome
{
    [Authored] private UICharacterCreate newPage = null!;
    /// <summary>
    /// GoBack reads its active state as the rule whether the new page may be left.
    /// </summary>
    [Authored] private GameObject leaveNew = null!;
    [Authored] private UICharacter about = null!;
    /// <summary>
    /// Shown from the moment a character is claimed until the client stops, the start fails or the
    /// player gives up. Meanwhile GoBack doesn't leave the page.
    /// </summary>
    [Authored] private GameObject waiting = null!;
    [Authored] private GameObject waitingForHost = null!;

    /// <summary>The menu for the servers that this client knows, and the way there.</summary>
    [Authored] private GameObject online = null!;
    [Authored] private GameObject playOnline = null!;

    [Authored] private VideoCutsceneManager intro = null!;
    [Authored] private UIChangeLanguage popupChangelanguage = null!;

    /// <summary>Where a host is expected to answer.</summary>
    private (string Address, int Port)? joining;

    private readonly PopupPlace<SettingDialogPopup> settings = new();

    /// <summary>
    /// Set by SendNewcomersOn and used up by the next OnFrame that gets past the online page and
    /// the intro.
    /// </summary>
    private bool isNewcomer;

    public PlayerCharacterData? Chosen => Characters.SelectedPlayerCharacterData;

    private UICharacterList Characters => uiCharacterList!;

    protected override void OnStarted()
    {
        // These events outlive the page, so OnDestroyed has to remove the same two handlers, or
        // they would still be called for a destroyed page.
        ClientGenericActions.onClientStopped += StopWaiting;
        ClientGenericActions.onClientDisconnected += OnDisconnected;
        TellOfDamage();
        popupChangelanguage.Offer();
        intro.Initialized();
        playOnline.SetActive(MMOClientInstance.Singleton is { NetworkSettings.Length: > 0 });
        // Whoever comes from there goes on there.
        online.SetActive(MMOClientInstance.IsInCluster);
    }

    protected override void OnDestroyed()
    {
        ClientGenericActions.onClientStopped -= StopWaiting;
        ClientGenericActions.onClientDisconnected -= OnDisconnected;
    }

    protected override void OnFrame()
    {
        // Behind the online page or the intro no key is read here, and a waiting newcomer stays
        // marked until both are gone.
        if (online.ActiveSelf || intro.IsOpen)
            return;
        Manager?.CallOff();
        waitingForHost.SetActive(Manager is { CacheDiscovery.IsHostAwaited: true });
        if (isNewcomer)
        {
            // Cleared before the page opens, or the next frame would open it again.
            isNewcomer = false;
            OpenNew(canLeave: false);
        }
        else if (InputManager.GetButtonDown(UIStackManager.CloseButton) && settings.Popup is null)
        {
            GoBack();
        }
    }

    /// <summary>There is nobody to choose from. The list is still being shown, so the next page waits for the next frame.</summary>
    public void SendNewcomersOn()
    {
        about.Hide();
        isNewcomer = true;
    }

    public void OpenNew() => OpenNew(canLeave: true);

    public void OpenSettings() => settings.Open().Forget();

    public void PlayAlone() => Play(GameStartType.SinglePlayer);

    public void Host() => Play(GameStartType.Host);

    public void Join(string address, int port)
    {
        if (Manager is not { } manager)
            return;
        // Kept for later: Start reads the port, perhaps not before the video has ended, and
        // SayNobodyAnswers names both parts.
        joining = (address, port);
        manager.networkAddress = address;
        Play(GameStartType.Client);
    }

    public void AskToDelete()
    {
        if (Chosen is not { } character)
            return;
        var shown = Markup.Neutralize(character.CharacterName);
        // Another one may have the same name.
        var about = Text("TEXT_DELETE_CHARACTER_DESCRIPTION", shown, character.Level, character.GetDatabase()?.Title ?? "");
        UISceneGlobal.Singleton?.ShowDangerDialog(Text("TEXT_DELETE_CHARACTER"), about, Text("TEXT_DELETE_NAMED", shown), Characters.OnClickDelete);
    }

    /// <summary>While a host doesn't answer.</summary>
    public void GiveUp()
    {
        // Cleared before the host is stopped. If stopping raises the disconnect event,
        // OnDisconnected then finds null and doesn't tell the player that nobody answers, though
        // he gave up himself.
        joining = null;
        Manager?.StopHost();
        StopWaiting();
    }

    public void ShowAbout(ICharacterData? character)
    {
        about.SetVisible(character is not null);
        about.Data = character;
    }

    private void GoBack()
    {
        // An attempt to join is given up first, and the page stays. Otherwise it is left, unless a
        // game is being started or the new page is open without its way out: for a newcomer the
        // key does nothing.
        if (joining is not null)
            GiveUp();
        else if (!waiting.ActiveSelf && (!newPage.IsVisible() || leaveNew.ActiveSelf))
            Back();
    }

    // Without a character there is nothing to go back to.
    private void OpenNew(bool canLeave)
    {
        about.Hide();
        leaveNew.SetActive(canLeave);
        Next(newPage);
    }

    // A host that sends somebody away says why.
    private void OnDisconnected(DisconnectReason reason, SocketError socketError, UITextKeys message)
    {
        // The general message is for a failure without a message of its own and without a
        // rejection. The field is cleared afterwards, because SayNobodyAnswers takes address and
        // port from it.
        if (joining is not null && message == UITextKeys.NONE && reason is not (DisconnectReason.ConnectionRejected or DisconnectReason.InvalidProtocol))
            SayNobodyAnswers();
        joining = null;
    }

    private void SayNobodyAnswers()
    {
        if (joining is (var address, var port))
            UISceneGlobal.Singleton?.ShowMessageDialog(Text("TEXT_JOIN_GAME"), Text("TEXT_NO_GAME_ANSWERS", Markup.Neutralize(address), port));
    }

    private static void TellOfDamage()
    {
        // Whether the dialog comes hangs on the first damaged file alone, but its text lists them
        // all: two files give one dialog with both names.
        if (PlayerCharacterDataExtensions.UnreadableCharacterFiles is { Count: > 0 } files && Log.IsNew($"{files[0]} is damaged"))
            UISceneGlobal.Singleton?.ShowMessageDialog(
                Text("TEXT_CHARACTER_MISSING"), Text("TEXT_CHARACTER_DAMAGED", string.Join(", ", files.Select(Markup.Neutralize))));
    }

    private void Play(GameStartType startType)
    {
        // Without a chosen character the video isn't even tried. If it does play, Start waits for
        // its end as a callback.
        if (Chosen is not { } character || !intro.PlayVideo())
        {
            Start(startType);
            return;
        }
        intro.SetCallbackOnPlayFinish(() => Start(startType));
        if (startType == GameStartType.Host)
            Manager?.AnnounceAhead(character);
    }

    private void Start(GameStartType startType)
    {
        if (Manager is not { } manager)
            return;
        manager.startType = startType;
        // The list forgets its choice while another page is open.
        if (Chosen is not { } character)
        {
            Characters.OnClickStart();
            return;
        }
        // The character is claimed before anything is started. If that fails, clearing joining
        // lets the close button leave the page again, and a character deleted meanwhile makes the
        // list load anew.
        if (!manager.TakeCharacter(character))
        {
            joining = null;
            var isDeleted = character.IsDeleted();
            UISceneGlobal.Singleton?.ShowMessageDialog(
                Markup.Neutralize(character.CharacterName), Text(isDeleted ? "TEXT_CHARACTER_IS_DELETED" : "TEXT_CHARACTER_IS_PLAYED"));
            if (isDeleted)
                Characters.LoadCharacters();
            return;
        }
        manager.selectedCharacter = character.ValidateCharacterData();
        waiting.SetActive(true);
        // The setting is also the port of hosts that were found, and of one's own.
        var settings = GameInstance.Singleton.NetworkSetting;
        // The port of the joined host is lent to the shared settings just for StartGame. With a
        // standard of 7000 and a host at 7100, StartGame sees 7100, and the setting is 7000 again
        // afterwards.
        var standard = settings.networkPort;
        if (startType == GameStartType.Client && joining is (_, var port))
            settings.networkPort = port;
        var isStarted = manager.StartGame();
        settings.networkPort = standard;
        if (isStarted)
            return;
        StopWaiting();
        // SayNobodyAnswers stays silent if joining was cleared meanwhile, as OnDisconnected does
        // after its own message.
        if (startType == GameStartType.Client)
            SayNobodyAnswers();
        else
            UISceneGlobal.Singleton?.ShowMessageDialog(Text("TEXT_HOST_GAME"), Text("TEXT_PORT_IN_USE", manager.networkPort));
    }

    private void StopWaiting() => waiting.SetActive(false);

    private static string Text(string key, params object[] values) => TextFormat.Format(LocalizeManager.Instance.GetText(key), values);
}
