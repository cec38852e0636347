/*
 * Runs the start screen: one of three pages at a time, the saved characters, and the start of a
 * game alone, as host or as client. OnStarted connects the pages' callbacks, and choosing a
 * character updates the stand and the details. OpenFirst loads the list again, so creating and
 * deleting both end there. Every way to start goes through Play, which hands the chosen character
 * to the network manager and shows waiting.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Where a player chooses who to be, and with whom to play.</summary>
public sealed class StartMenu : Component
{
    [Authored] private GameObject firstPage = null!;
    [Authored] private JoinPage joinPage = null!;
    [Authored] private NewCharacterPage newPage = null!;
    [Authored] private CharacterRows characters = null!;
    [Authored] private CharacterStand stand = null!;
    [Authored] private GameObject about = null!;
    [Authored] private Label shownName = null!;
    [Authored] private Label shownDetail = null!;
    [Authored] private Selectable newButton = null!;

    /// <summary>Of no use without a character.</summary>
    [Authored] private Selectable[] playButtons = [];
    [Authored] private GameObject waiting = null!;

    private static LanRpgNetworkManager? Manager => BaseGameNetworkManager.Singleton as LanRpgNetworkManager;

    protected override void OnStarted()
    {
        // The callbacks come before OpenFirst, whose choice of a row already needs onChosen.
        characters.onChosen = Show;
        newPage.onCreated = created => OpenFirst(created.Id);
        joinPage.onJoin = Join;
        ClientGenericActions.onClientStopped += StopWaiting;
        OpenFirst(GameInstance.SelectedCharacterId);
        SendNewcomersOn();
    }

    /// <summary>
    /// The event is static and outlives this menu; a handler left on it would still be called after
    /// the menu is destroyed.
    /// </summary>
    protected override void OnDestroyed() => ClientGenericActions.onClientStopped -= StopWaiting;

    /// <summary>
    /// The id is read before the rows are cleared, so the same character is chosen again
    /// afterwards.
    /// </summary>
    public void OpenFirst() => OpenFirst(characters.Chosen?.Id);

    public void OpenNew()
    {
        Open(newPage.GameObject);
        // Only after Open, which enables the page and with it empties the name field.
        newPage.AskForName();
    }

    public void OpenJoin() => Open(joinPage.GameObject);

    public void PlayAlone() => Play(GameStartType.SinglePlayer);

    public void Host() => Play(GameStartType.Host);

    public void AskToDelete()
    {
        if (characters.Chosen is not { } character)
            return;
        // Yes deletes the character that was chosen when the dialog opened, even if the choice has
        // changed since.
        UISceneGlobal.Singleton?.ShowMessageDialog(
            "Delete this character?",
            $"{Markup.Neutralize(character.CharacterName)} and everything {Markup.Neutralize(character.CharacterName)} owns will be gone for good.",
            showButtonOkay: false,
            showButtonYes: true,
            showButtonNo: true,
            onClickYes: () => Delete(character));
    }

    /// <summary>While a host doesn't answer.</summary>
    public void GiveUp()
    {
        // StopWaiting follows directly, so that waiting goes away even if there is no manager or
        // no event comes.
        Manager?.StopHost();
        StopWaiting();
    }

    public void Quit() => MainLoop.Quit();

    private void Join(string address, int port)
    {
        if (Manager is not { } manager)
            return;
        // Address and port have to be set before Play, because it starts the manager at once.
        manager.networkAddress = address;
        GameInstance.Singleton.NetworkSetting.networkPort = port;
        Play(GameStartType.Client);
    }

    private void Delete(PlayerCharacterData character)
    {
        character.DeletePersistentCharacterData();
        // Null matches no id, so the first row that is left gets chosen.
        OpenFirst(null);
        SendNewcomersOn();
    }

    private void SendNewcomersOn()
    {
        // Counts the rows and not the saves, so it has to run after OpenFirst. Somebody whose
        // saves are all of lost classes is sent on too.
        if (characters.Count == 0)
            OpenNew();
    }

    private void OpenFirst(string? chosenId)
    {
        Open(firstPage);
        characters.Clear();
        var saved = GameInstance.Singleton.Exists() ? GameInstance.Singleton.SaveSystem.LoadCharacters() : [];
        // This order is also that of the rows, and its first character is chosen when chosenId is
        // not found.
        saved.Sort(new PlayerCharacterDataLastUpdateComparer().Desc());
        foreach (var character in saved)
        {
            // Of a class that the game no longer has; its file stays.
            if (GameInstance.PlayerCharacters.TryGetValue(character.DataId, out var playerCharacter))
                characters.Add(character, Markup.Neutralize(character.CharacterName), $"{playerCharacter.Title}, level {character.Level}");
        }
        // Counts all saves, also those without a row: with a limit of 5 and 5 saves, of which 4
        // are shown, the button is off.
        newButton.IsInteractable = saved.Count < (GameInstance.Singleton.Exists() ? GameInstance.Singleton.maxCharacterSaves : 1);
        foreach (var button in playButtons)
            button.IsInteractable = characters.Count > 0;
        characters.Choose(chosenId);
        // Choose does nothing without rows, so the stand and the details of a deleted character
        // have to be cleared here.
        if (characters.Count == 0)
            Show(null);
    }

    private void Open(GameObject page)
    {
        // This also starts and stops the search for hosts, which JoinPage ties to being enabled.
        foreach (var other in (ReadOnlySpan<GameObject>)[firstPage, joinPage.GameObject, newPage.GameObject])
            other.SetActive(other == page);
        if (page == newPage.GameObject)
            about.SetActive(false); // there is nobody yet
        else
            Show(characters.Chosen);
    }

    private void Show(PlayerCharacterData? character)
    {
        stand.Show(character);
        about.SetActive(character is not null);
        if (character is null)
            return;
        shownName.Text = character.CharacterName;
        // A map that isn't known gives an empty title, and the line then ends after the level.
        var map = GameInstance.MapInfos.GetValueOrDefault(character.CurrentMapName)?.Title ?? "";
        var title = GameInstance.PlayerCharacters.GetValueOrDefault(character.DataId)?.Title ?? "";
        shownDetail.Text = map.Length > 0 ? $"{title}, level {character.Level}, {map}" : $"{title}, level {character.Level}";
    }

    private void Play(GameStartType startType)
    {
        if (characters.Chosen is not { } character || Manager is not { } manager)
            return;
        manager.selectedCharacter = character.ValidateCharacterData();
        manager.startType = startType;
        // Shown before StartGame, so that a stop reported during the call can still hide it. If
        // the start succeeds it stays until the client stops or the player gives up.
        waiting.SetActive(true);
        if (manager.StartGame())
            return;
        StopWaiting();
        UISceneGlobal.Singleton?.ShowMessageDialog(
            LanguageManager.GetText(nameof(UITextKeys.UI_LABEL_ERROR)),
            startType == GameStartType.Host
                ? $"The port {manager.networkPort} is in use. Is the game running twice?"
                : LanguageManager.GetText(nameof(UITextKeys.UI_ERROR_CONNECTION_FAILED)));
    }

    private void StopWaiting() => waiting.SetActive(false);
}
