using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>What a member can ask his guild for, and what has become of what he asked for.</summary>
public partial class RequestItemForcePopup : BaseDialog
{
    internal const int TierWithoutGuild = 99;

    private const string requestLimitedFormat = "{0}/{1}";
    private const int LimitWithoutGuild = 9;

    public RequestItemDataIcon requestableItemDataIconPrefab = null!;
    public UnfulfillRequestItem unfulfillRequestItemPrefab = null!;
    public Transform requestableItemContainer = null!;
    public Transform unfulfillRequestContainer = null!;
    public Button requestButton = null!;
    public Button closeButton = null!;
    public TextWrapper dailyLimitText = null!;
    public TextWrapper warningText = null!;
    public GameObject? nothingAsked;
    public FilterRequestItemForce filterRequestItemForce = new();

    /// <summary>On the button, which stands apart from the row.</summary>
    [Authored] private Label askFor = null!;

    private readonly Dictionary<int, UnfulfillRequestItem> unfulfillItemDict = [];
    private ItemAmount[] requestableItems = [];
    private int selectedItemIndex;
    private int maxRequestItem;
    private int helpCountToProceed;
    private int guildTier;

    public static RequestItemForcePopup? Instance { get; set; }

    public bool CanRequest => Player is { GuildId: not 0 } player && GameInstance.JoinedGuild is not null && player.CanRequestItemFromGuild(guildTier);

    private static BasePlayerCharacterEntity? Player => GameInstance.PlayingCharacterEntity;

    public ItemAmount GetItemAmount(int itemDataId) => Array.Find(requestableItems, entry => entry.item?.DataId == itemDataId);

    public override void OnAwake()
    {
        if (Player is not { } player)
        {
            GameObject.Destroy();
            return;
        }
        Instance = this;
        base.OnAwake();
        var guild = player.GuildId == 0 ? null : GameInstance.JoinedGuild;
        maxRequestItem = GameInstance.JoinedGuild?.GetMaxRequestItem() ?? LimitWithoutGuild;
        helpCountToProceed = GameInstance.Singleton.SocialSystemSetting.RequestItemHelpCountToSuccess;
        ClientGuildActions.OnUpdateHelpData += OnUpdateHelpData;
        ClientGuildActions.OnGetRequestItemFromGuild += OnGetRequestItemFromGuild;
        ClientGuildActions.OnUpdateUnfulfillRequestHelp += OnUpdateUnfulfillRequestHelp;
        closeButton.onClick.Add(Close);
        guildTier = guild?.Tier ?? TierWithoutGuild;
        requestButton.onClick.Add(AskForSelected);
        warningText.SetGameObjectActive(!CanRequest);
        warningText.text = LanguageManager.Translate(
            guild is null ? "*You must be a guild member to proceed." : "*You've reached the maximum requests for today.");
        ShowWhetherPossible();
        requestableItems = GameInstance.Singleton.SocialSystemSetting.GetRequestableItem(guildTier);
        if (requestableItems.Length == 0)
            return;
        filterRequestItemForce.Initialized();
        filterRequestItemForce.SetData(requestableItems);
        filterRequestItemForce.SetCallbackOnFilter(ShowRequestable);
        filterRequestItemForce.Filter();
        ShowRequests();
    }

    public virtual void OnSelected(int selectedIndex)
    {
        if (selectedIndex == selectedItemIndex)
            return;
        var icons = filterRequestItemForce.ItemList;
        icons[selectedItemIndex].Deselect();
        icons[selectedIndex].Select();
        selectedItemIndex = selectedIndex;
        ShowWhetherPossible();
        NameSelected();
    }

    private void NameSelected()
    {
        var chosen = filterRequestItemForce.ItemList[selectedItemIndex];
        askFor.Text = TextFormat.Format(LocalizeManager.Instance.GetText("TEXT_ASK_FOR_THIS"), AmountText.Tell(chosen.ItemName, GetItemAmount(chosen.DataId).amount));
    }

    private void ShowWhetherPossible() =>
        requestButton.Allow(CanRequest ? "" : warningText.text, Reason.Lack);

    protected override void OnDestroyed()
    {
        ClientGuildActions.OnUpdateHelpData -= OnUpdateHelpData;
        ClientGuildActions.OnGetRequestItemFromGuild -= OnGetRequestItemFromGuild;
        ClientGuildActions.OnUpdateUnfulfillRequestHelp -= OnUpdateUnfulfillRequestHelp;
    }

    private void ShowRequestable(List<ItemAmount> items)
    {
        var icons = filterRequestItemForce.ItemList;
        while (icons.Count < items.Count)
            icons.Add(requestableItemDataIconPrefab.Copy(requestableItemContainer.GameObject, active: true));
        for (var i = 0; i < icons.Count; i++)
        {
            var (icon, index) = (icons[i], i);
            icon.Deselect();
            icon.GameObject.SetActive(i < items.Count);
            if (i >= items.Count || items[i].item is not { } item)
                continue;
            icon.SetItem(item, $"+{items[i].amount}");
            icon.SetOnClick(null);
            icon.SetOnClick(() => OnSelected(index));
        }
        selectedItemIndex = 0;
        icons[0].Select();
        if (items.Count > 0)
            NameSelected();
    }

    private void AskForSelected()
    {
        var icons = filterRequestItemForce.ItemList;
        // A filter may have left nothing to choose.
        if ((uint)selectedItemIndex >= (uint)icons.Count || !icons[selectedItemIndex].GameObject.ActiveSelf || !CanRequest)
            return;
        var chosen = icons[selectedItemIndex];
        UIManager.Instance?.ConfirmPopup(
            "Confirm Request Item",
            TextFormat.Format(LanguageManager.Translate("Do you want to request {0}x{1} from your force?"), chosen.ItemName, chosen.Amount),
            () => Request(chosen.DataId),
            null);
    }

    private static void Request(int itemDataId)
    {
        if (Player is not { GuildId: not 0 } player)
            return;
        var request = new GuildRequestHelpData { GuildHelpType = GuildHelpType.Item };
        request.InitPayload(new GuildRequestItemPayload { ItemDataId = itemDataId });
        player.AskServer(() => player.CallServerRequestHelp(request)).Forget();
    }
}
