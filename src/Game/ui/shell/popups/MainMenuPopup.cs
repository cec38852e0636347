/*
 * Opens the game's other windows from one menu. InitButton ties each button to an action that runs
 * before the menu closes, and most of these go through a PopupPlace. OnFrame lets the keys drawn
 * on the buttons press them. Leaving passes through AskBefore, which decides by the player's role
 * in the network game whether a question is needed.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>Everything that can be opened, and the way out. Each button closes the menu.</summary>
public partial class MainMenuPopup : BaseDialog
{
    public Button? inventoryButton;
    public Button? worldMapButton;
    public Button? mailBoxButton;
    public Button? cashShopButton;
    public Button? questButton;
    public Button? partyButton;
    public Button? forceButton;
    public Button? promotionButton;
    public Button? settingButton;
    public Button? chooseClassButton;
    public Button? LogoutButton;

    // What these do is in the document.
    public Button? attributesButton;
    public Button? skillsButton;

    /// <summary>
    /// Collected once in OnStarted, and read in every frame after that.
    /// </summary>
    private KeyCap[] keys = [];

    private readonly PopupPlace<BigMapPopup> bigMapPopup = new();
    private readonly PopupPlace<MailboxPopup> mailboxPopup = new();
    private readonly PopupPlace<CashShopPopup> cashShopPopup = new();
    private readonly PopupPlace<QuestDialogPopup> questDialogPopup = new();
    private readonly PopupPlace<PartyDialogPopup> partyDialogPopup = new();
    private readonly PopupPlace<ForceDialogPopup> forceDialogPopup = new();
    private readonly PopupPlace<SettingDialogPopup> settingDialogPopup = new();
    private readonly PopupPlace<PromotionPopup> promotionDialogPopup = new();

    /// <summary>
    /// Handlers are added, not replaced, so this must run once per menu; a second call would open
    /// everything twice.
    /// </summary>
    public void InitButton()
    {
        Bind(promotionButton, () => PromotionDialogPopup().Forget());
        promotionButton?.GameObject.SetActive(CashShopPopup.IsCashOfUse); // what is offered costs crystals
        Bind(forceButton, () => ForceDialogPopup().Forget());
        Bind(questButton, () => QuestDialogPopup().Forget());
        Bind(partyButton, () => PartyDialogPopup().Forget());
        Bind(settingButton, () => SettingDialogPopup().Forget());
        Bind(inventoryButton, () => OpenCharacterPopup().Forget());
        Bind(worldMapButton, () => OpenBigMapPopup().Forget());
        Bind(mailBoxButton, () => OpenMailboxPopup().Forget());
        Bind(cashShopButton, () => OpenCashShopPopup().Forget());
        // The question is shown by UISceneGlobal, not by the menu, so it can stay when Bind closes
        // the menu right after asking.
        Bind(LogoutButton, () => AskBefore("TEXT_LEAVE", OnClickLogout));
        Bind(chooseClassButton, () => AutoUpSkillsManager.Instance.OnClickChangeClass());
    }

    public Task PromotionDialogPopup() => promotionDialogPopup.Open();

    public Task SettingDialogPopup() => settingDialogPopup.Open();

    public Task QuestDialogPopup() => questDialogPopup.Open();

    public Task PartyDialogPopup() => partyDialogPopup.Open();

    public Task ForceDialogPopup() => forceDialogPopup.Open();

    public Task OpenMailboxPopup() => mailboxPopup.Open();

    public Task OpenCashShopPopup() => cashShopPopup.Open();

    /// <summary>
    /// This place belongs to CharacterPopup and is shared with whoever else uses it, unlike those
    /// above, which are the menu's own.
    /// </summary>
    public Task OpenCharacterPopup() => CharacterPopup.Place.Open();

    /// <summary>For a button.</summary>
    public void OpenCharacterPage(CharacterPopup.ECharacterPopupPage page) => OpenPage(page).Forget();

    /// <summary>The map is only hidden when it's closed, so the one that is there serves again.</summary>
    public async Task OpenBigMapPopup()
    {
        // Where there is a layout panel it opens the map itself. The menu's own place serves only
        // without one, and then Initialized runs after each opening that yields a popup.
        if (GenericLayoutPanel.Instance is { } layout)
            await layout.OpenBigMapPopup();
        else
            (await bigMapPopup.Open())?.Initialized();
    }

    public void OnClickLogout() => BaseGameNetworkManager.Singleton?.StopHost();

    /// <summary>For a button.</summary>
    public void Quit() => AskBefore("TEXT_QUIT_GAME", MainLoop.Quit);

    protected override void OnStarted()
    {
        InitButton();
        // Inactive ones are included, because the search isn't repeated and a button shown later
        // would have a dead key.
        keys = GameObject.GetAllInChildren<KeyCap>(includeInactive: true);
    }

    // Whoever has read a key here wants to try it.
    protected override void OnFrame()
    {
        base.OnFrame();
        // While a question is open the keys are not for the menu, or one could start something
        // else behind it.
        if (UISceneGlobal.Singleton?.IsAsking == true)
            return;
        foreach (var key in keys)
        {
            if (!key.WasPressed)
                continue;
            // The key cap sits inside its button, so the press goes up to the nearest one and
            // takes the same way as a click. Only the first pressed key counts in a frame, since
            // its button may already have closed the menu.
            key.GameObject.GetInParent<Button>()?.Press();
            return;
        }
    }

    private async Task OpenPage(CharacterPopup.ECharacterPopupPage page) => (await CharacterPopup.Place.Open())?.OpenPage(page);

    // Guests play in the host's world. One of them who presses this by mistake would have to find and load it again.
    private static void AskBefore(string action, Action leave)
    {
        var texts = LocalizeManager.Instance;
        var game = BaseGameNetworkManager.Singleton as LanRpgNetworkManager;
        // A guest is asked in any case, and leaves nobody behind who depends on him.
        if (game is { startType: GameStartType.Client })
        {
            UISceneGlobal.Singleton?.ShowOfferDialog(texts.GetText(action), texts.GetText("TEXT_FRIENDS_PLAY_ON"), leave, yes: action);
            return;
        }
        // Two guests give "Ann, Bob". Without a LAN manager the list is empty, and an empty text
        // below means that leave runs without a question. The names are neutralized so that none
        // is read as markup.
        var guests = string.Join(", ", game?.FindGuests().Select(Markup.Neutralize) ?? []);
        if (guests.Length == 0)
        {
            leave();
            return;
        }
        var question = TextFormat.Format(texts.GetText("TEXT_GUESTS_LEAVE"), guests);
        // Without guild handlers the comparison is with null and therefore false, so the line
        // about guilds is left out.
        if (GameInstance.ServerGuildHandlers?.GuildsCount > 0)
            question += "\n" + texts.GetText("TEXT_GUILD_LASTS");
        UISceneGlobal.Singleton?.ShowDangerDialog(texts.GetText(action), question, texts.GetText(action), leave);
    }

    private void Bind(Button? button, Action open) => button?.onClick.Add(() =>
    {
        open();
        Close();
    });
}
