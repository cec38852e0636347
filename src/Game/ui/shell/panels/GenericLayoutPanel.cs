/*
 * Connects the buttons of the playing screen with their popups and follows the player's character
 * through death, respawn, warping and NPC talk. OnStarted takes the character, wires the buttons
 * and subscribes to its events; OnDestroyed unsubscribes from the same character. A death only
 * sets liesAt, and OnFrame opens the popup once that time has come. Popups are created
 * asynchronously, so the methods that open them for death and warping check the character's state
 * again when the popup is there.
 */
using Engine.Widgets;
using Torvane;

namespace Brevant;

/// <summary>
/// The buttons around the picture while playing, the popups that they open, and those that open by themselves: for the dead,
/// and for whoever is on his way to another map.
/// </summary>
public partial class GenericLayoutPanel : BaseDialog
{
    // Seconds in which one sees the character fall, and who did it.
    private const double Fall = 1.5;

    public Button? characterButton;
    public Button? storageButton;
    public Button? mainMenuButton;
    public Button? mainMenuInfoButton;
    public Button? bigMapButton;
    public Button? mailboxButton;
    public Button? cashShopButton;
    public Button? promotionButton;
    public Button? questButton;
    public Button? partyButton;
    public Button? forceButton;
    public GuildIcon guildIcon = new();
    [RunTime] public GameObject? foodBar;
    [RunTime] public GameObject? waterBar;
    public Image? crossHair;

    /// <summary>
    /// Taken once in OnStarted. The handlers hang on this very entity, so putting another here
    /// without moving them would leave them on the old one.
    /// </summary>
    private BasePlayerCharacterEntity? playerCharacterEntity;
    /// <summary>
    /// When the popup for the dead is due, or null if none is pending.
    /// </summary>
    private double? liesAt;

    public static GenericLayoutPanel? Instance { get => field.Exists() ? field : null; private set; }

    public Button? CharacterButton => characterButton;

    public GameObject? FoodBar => foodBar;

    public GameObject? WaterBar => waterBar;

    public Button? StorageButton => storageButton;

    public Image? CrossHair => crossHair;

    public void SetActiveCrossHair(bool isActive) => crossHair?.GameObject.SetActive(isActive);

    protected override void OnCreated()
    {
        Instance = this;
        PrepareHome();
    }

    protected override void OnStarted()
    {
        playerCharacterEntity = GameInstance.PlayingCharacterEntity;
        // Comes before the return for a missing character, so the buttons work without one.
        InitButton();
        // They belong to the character's own part of the screen.
        if (Scenes.FindFirst<Vitals>() is { } vitals)
            (foodBar, waterBar) = (vitals.FoodBar, vitals.WaterBar);
        guildIcon.Init();
        if (playerCharacterEntity is not { } player)
            return;
        // Whoever is dead already when the panel starts gets the popup at once, without the delay
        // that OnDead sets.
        if (player.IsDead())
            OpenPopupDead().Forget();
        player.onDead.Add(OnDead);
        player.onRespawn.Add(OnRespawn);
        player.onIsWarpingChange += OnIsWarpingChange;
        player.NpcAction.onShowNpcDialog += OnShowNpcDialog;
    }

    protected override void OnDestroyed()
    {
        guildIcon.Dispose();
        if (playerCharacterEntity is not { } player)
            return;
        player.onDead.Remove(OnDead);
        player.onRespawn.Remove(OnRespawn);
        player.onIsWarpingChange -= OnIsWarpingChange;
        player.NpcAction.onShowNpcDialog -= OnShowNpcDialog;
    }

    protected override void OnFrame()
    {
        if (!playerCharacterEntity.Exists())
            return;
        ShowHome(playerCharacterEntity);
        // A death at 10.0 makes it due at 11.5. A null liesAt compares as false, and while the
        // character is getting up from a duel the time is kept and tried again in the next frame.
        if (Time.Now >= liesAt && !playerCharacterEntity.Dueling.IsGettingUp)
        {
            // Cleared first, or each following frame would open the popup again.
            liesAt = null;
            OpenPopupDead().Forget();
        }
        storageButton?.AllowIf(playerCharacterEntity.IsInSafeArea, "TEXT_STORAGE_IS_FAR", Reason.Hint);
    }

    private void InitButton()
    {
        characterButton?.onClick.Set(() => OpenCharacterPopup().Forget());
        storageButton?.onClick.Add(() => OpenStoragePopup().Forget());
        mainMenuButton?.onClick.Add(() => OpenMainMenuPopup().Forget());
        mainMenuInfoButton?.onClick.Add(() => OpenMainMenuPopup().Forget());
        bigMapButton?.onClick.Add(() => OpenBigMapPopup().Forget());
        mailboxButton?.onClick.Add(() => OpenMailboxPopup().Forget());
        cashShopButton?.onClick.Add(() => OpenCashShopPopup().Forget());
        promotionButton?.onClick.Add(() => OpenPromotionPopup().Forget());
        questButton?.onClick.Add(() => OpenQuestDialogPopup().Forget());
        partyButton?.onClick.Add(() => OpenPartyDialogPopup().Forget());
        forceButton?.onClick.Add(() => OpenForcePopup().Forget());
        homeButton?.onClick.Add(StartHomeSystem);
        homeCraftButton?.onClick.Add(OpenHomeCraft);
    }

    private void OnDead() => liesAt = Time.Now + Fall;

    private void OnRespawn()
    {
        // Stops a popup that is still pending, while Close takes away one that is open. One still
        // being created is closed by OpenPopupDead, which finds the character alive.
        liesAt = null;
        deadDialogPopup.Close();
    }

    private void OnShowNpcDialog(BaseNpcDialog? npcDialog) => OpenNPCDialog(npcDialog).Forget();

    private void OnIsWarpingChange(bool isWarping)
    {
        // If the warp ends before the popup exists, Close finds nothing here, and OpenWarpingPopup
        // closes it on arrival.
        if (isWarping)
            OpenWarpingPopup().Forget();
        else
            warpingPopup.Close();
    }
}
