using Torvane;

namespace Brevant;

public partial class GenericLayoutPanel
{
    // The menu and the advice open the same one, so the bag's key closes it whoever has opened it.
    internal readonly PopupPlace<CharacterPopup> chartacterPopup = new();

    private readonly PopupPlace<MainMenuPopup> mainMenuPopup = new();
    private readonly PopupPlace<BigMapPopup> bigMapPopup = new();
    private readonly PopupPlace<DeadDialogPopup> deadDialogPopup = new();
    private readonly PopupPlace<WarpingPopup> warpingPopup = new();
    private readonly PopupPlace<ChatPopup> chatPopup = new();
    private readonly PopupPlace<MailboxPopup> mainboxPopup = new();
    private readonly PopupPlace<CashShopPopup> cashShopPopup = new();
    private readonly PopupPlace<PromotionPopup> promotionPopup = new();
    private readonly PopupPlace<QuestDialogPopup> questDialogPopup = new();
    private readonly PopupPlace<PartyDialogPopup> partyDialogPopup = new();
    private readonly PopupPlace<ForceDialogPopup> forceDialogPopup = new();
    private readonly PopupPlace<PlayerStoragePopup> storagePopup = new();
    private readonly PopupPlace<NpcDialogPopup> npcDialogPopup = new();

    private BaseNpcDialog? said;

    public Task OpenCharacterPopup() => chartacterPopup.Toggle();

    /// <summary>For keys: the page opens, or closes if it is the one that is open.</summary>
    public void ToggleCharacterPage(CharacterPopup.ECharacterPopupPage page) => OpenCharacterPage(page).Forget();

    /// <summary>For panels that take things out of it. If it wasn't open before, it goes with them.</summary>
    public void OpenBag(Component beside) => OpenBagBeside(beside).Forget();

    /// <summary>Things are moved between it and the bag.</summary>
    public async Task OpenStoragePopup()
    {
        var isNew = storagePopup.Popup is null;
        if (await storagePopup.Open() is { } popup && isNew)
            OpenBag(popup);
    }

    public Task OpenMainMenuPopup() => mainMenuPopup.Toggle();

    public Task OpenMailboxPopup() => mainboxPopup.Open();

    public async Task WriteMail(string receiverName) => (await mainboxPopup.Open())?.WriteTo(receiverName);

    public Task OpenCashShopPopup() => cashShopPopup.Open();

    public Task OpenPromotionPopup() => promotionPopup.Open();

    public Task OpenQuestDialogPopup() => questDialogPopup.Open();

    /// <summary>For its key. Others open it, too.</summary>
    public void ToggleQuests()
    {
        if (Scenes.FindFirst<QuestDialogPopup>() is { } open)
            open.Close();
        else
            OpenQuestDialogPopup().Forget();
    }

    public Task OpenPartyDialogPopup() => partyDialogPopup.Open();

    public Task OpenForcePopup() => forceDialogPopup.Open();

    public Task OpenChatPopup() => chatPopup.Toggle();

    public async Task OpenBigMapPopup()
    {
        if (await bigMapPopup.Open() is not { } popup)
            return;
        popup.Initialized();
        popup.Show(true);
    }

    /// <summary>For its key.</summary>
    public void ToggleBigMap()
    {
        if (bigMapPopup.Popup is { GameObject.ActiveInHierarchy: true } open)
            open.Hide();
        else
            OpenBigMapPopup().Forget();
    }

    // He may have arrived, or be alive again, before the popup is there.
    public async Task OpenWarpingPopup()
    {
        if (await warpingPopup.Open() is not null && playerCharacterEntity is not { IsWarping: true })
            warpingPopup.Close();
    }

    public async Task OpenPopupDead()
    {
        if (await deadDialogPopup.Open() is not { } popup)
            return;
        if (playerCharacterEntity.Exists() && playerCharacterEntity.IsDead())
            popup.Initialized();
        else
            deadDialogPopup.Close();
    }

    /// <summary>The next word may come before the window is there. None closes it.</summary>
    public async Task OpenNPCDialog(BaseNpcDialog? npcDialog)
    {
        said = npcDialog;
        if (said is not null || npcDialogPopup.Popup is not null)
            (await npcDialogPopup.Open())?.Say(said);
        // Merchants buy, too.
        if (said is { IsShop: true } && npcDialogPopup.Popup is { } shop)
            OpenBag(shop);
    }

    private async Task OpenBagBeside(Component other)
    {
        var isNew = chartacterPopup.Popup is null;
        if (await chartacterPopup.Open() is not { } bag)
            return;
        bag.OpenPage(CharacterPopup.ECharacterPopupPage.Inventory);
        if (other.Exists() && other.GetInParent<PanelAccess>() is { } leader)
        {
            if (isNew)
                bag.Get<PanelAccess>()?.GoWith(leader);
            else
                bag.Get<PanelAccess>()?.GoOnWith(leader); // a shop that gives way to a trade would take it along
        }
        else if (isNew)
        {
            bag.Close(); // the other has closed meanwhile
        }
    }

    private async Task OpenCharacterPage(CharacterPopup.ECharacterPopupPage page)
    {
        if (chartacterPopup.Popup is { } open && open.ToggleList.Find(entry => entry.page == page)?.toggle is { IsOn: true })
        {
            chartacterPopup.Close();
            return;
        }
        (await chartacterPopup.Open())?.OpenPage(page);
    }
}
